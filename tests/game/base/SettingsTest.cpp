/*
 * Loads the JSON settings under content/Data as assets and feeds unusable remote values into an
 * AbTestData. Both tests lean on the log: an unexpected message fails them, while ExpectLog
 * announces the ones that must come.
 */
#include <nlohmann/json.hpp>

#include "engine/EngineTest.h"
#include "engine/base/Json.h"
#include "engine/resources/Resources.h"
#include "game/base/AbTestData.h"

#include "Places.h"  // written by the build

using namespace Engine;
using namespace Mirovane;

class SettingsTest : public EngineTest {};

/// Mistakes in a file are logged, which fails the test.
TEST_F(SettingsTest, EverySettingsFileLoads) {
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(SOURCE_DIR "/content/Data")) {
        if (entry.path().extension() != ".json") continue;
        // Resources wants a path below content, with forward slashes and no extension:
        // content/Data/FunFair/Data_FunFair.json is loaded as Data/FunFair/Data_FunFair.
        const std::string path = std::filesystem::relative(entry.path(), SOURCE_DIR "/content").replace_extension().generic_string();
        const Asset* asset = Resources::Load<Asset>(path);
        ASSERT_TRUE(asset) << path;
        ++count;
    }
    // Without a lower bound the test would also pass if the directory held no settings.
    EXPECT_GT(count, 150);
}

TEST_F(SettingsTest, IgnoresInvalidRemoteValues) {
    AbTestData data;
    ExpectLog("Invalid remote value");
    ExpectLog("Unknown control mode 77");
    ExpectLog("bestPrizeOpenIndices is too short");
    ExpectLog("rouletteTicketRewards is too short");
    ReadJsonLoosely(Json::parse(R"({ "cannonShotSpeedMultiplier": 0, "autoRotateSpeedDegreesPerSecond": 1e30, "controlMode": 77,
                                     "cannonShotDamageMultiplier": 2, "levelRewardTickets": -5, "bestPrizeOpenIndices": [],
                                     "rouletteTicketRewards": [10, 20, 30, 40, 50, 60, 70] })"),
                    {&TypeOf<AbTestData>(), &data});
    EXPECT_EQ(data.cannonShotSpeedMultiplier, 1);
    EXPECT_EQ(data.autoRotateSpeedDegreesPerSecond, 1440);
    EXPECT_EQ(data.controlMode, ControlMode::AutoRotateAndTilt);
    EXPECT_EQ(data.levelRewardTickets, 45);
    // The one usable value must be taken over although the values around it are not usable.
    EXPECT_EQ(data.cannonShotDamageMultiplier, 2);
    // Compared with a fresh object, so the check follows the defaults when they change.
    EXPECT_EQ(data.bestPrizeOpenIndices, AbTestData().bestPrizeOpenIndices);
    EXPECT_EQ(data.rouletteTicketRewards, AbTestData().rouletteTicketRewards);
}
