/*
 * Checks how shooting settings are looked up and validated. The first test feeds a small JSON text
 * to ShootingGalleryData and queries it by power and by zone; the second takes the camera
 * configurations from the data hub and breaks them in two ways.
 */
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "game/DataHub.h"
#include "game/GameTest.h"
#include "game/camera/CameraData.h"
#include "game/shooting/ShootingGalleryData.h"

using namespace Engine;
using namespace Mirovane;
using namespace Mirovane::Data;

class ShootingSettingsTest : public GameTest {};

TEST_F(ShootingSettingsTest, FindsAimZoneByPower) {
    ShootingGalleryData gallery;
    ReadJson(ParseJson(R"({ "aimZonesToAngleProgress": { "Green": 0.9, "LightGreen1": 0.8, "Yellow3": 0.1 },
                            "aimZonesToTicketsRewardProgress": { "Green": 1.3 } })"),
             gallery);
    // A zone covers powers from its own threshold up to the next: 0.8 already counts as
    // LightGreen1, and 0.5 falls to Yellow3. Powers under the lowest threshold, such as 0.05,
    // still get the lowest zone.
    const std::pair<float, AimZone> cases[] = {
        {0.95f, AimZone::Green}, {0.8f, AimZone::LightGreen1}, {0.5f, AimZone::Yellow3}, {0.05f, AimZone::Yellow3}};
    for (const auto& [power, zone] : cases) EXPECT_EQ(gallery.GetAimZoneByPower(power), zone) << power;
    // The configured 1.3 is capped at 1.
    EXPECT_EQ(gallery.GetTicketsRewardProgress(AimZone::Green), 1);
    EXPECT_THROW(gallery.GetTicketsRewardProgress(AimZone::Yellow1), KeyNotFoundError);
}

TEST_F(ShootingSettingsTest, RequiresOneCameraPerSimpleMode) {
    CameraData::Configs configs = DataHub::Instance().Camera()->AllConfigs();
    EXPECT_TRUE(CameraData::ValidateConfigs(configs));
    configs[ShootingGalleryCameraMode::FollowBackFarBack];
    EXPECT_FALSE(CameraData::ValidateConfigs(configs)) << "combined modes have no configuration of their own";
    // The extra mode goes first, so that the missing one is the sole reason for the second
    // failure.
    configs.Remove(ShootingGalleryCameraMode::FollowBackFarBack);
    configs.Remove(ShootingGalleryCameraMode::StayNearCannon);
    EXPECT_FALSE(CameraData::ValidateConfigs(configs));
}
