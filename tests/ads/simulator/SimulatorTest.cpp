/*
 * Runs the simulated ads service from initialisation through two rewarded videos, and then checks
 * the geometry of a banner. The simulator changes its state as time passes, so the test has to run
 * frames between a call and the check of its effect.
 */
#include "ads/AdsTest.h"
#include "ads/simulator/AdvertisingEditorCanvas.h"
#include "ads/simulator/EditorAdvertisingServiceImplementor.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"

using namespace Engine;
using namespace Modules::Advertising;
using testing::ElementsAre;

TEST_F(AdsTest, SimulatorWorksButIsNotSupported) {
    EditorAdvertisingServiceImplementor simulator({.supportedModules = {AdModule::Banner, AdModule::Interstitial, AdModule::RewardedVideo},
                                                   .videoSettings = {.fullScreenAdDuration = 2, .interstitialCloseButtonDelay = 1}});
    EXPECT_FALSE(simulator.IsSupportedByCurrentPlatform());
    simulator.Initialize();
    // Relies on RewardedVideo being the last of the supported modules above; for another module
    // the cast would throw std::bad_cast.
    auto& video = dynamic_cast<RewardedVideoModuleImplementor&>(*simulator.SupportedAdsModules().back());
    EXPECT_FALSE(video.IsVideoAvailable());
    Run(1.1);
    EXPECT_TRUE(video.IsVideoAvailable());
    std::vector<AdActionResultType> results;
    video.OnAdHide.Add([&](auto, AdModule, AdActionResultType result, auto&, auto&) { results.push_back(result); });
    // The ad lasts 2 seconds: closing it after 1.0 is a Skip, closing it after 2.1 is a Success.
    for (const double seconds : {1.0, 2.1}) {
        video.ShowVideo("chest");
        Run(seconds);
        Scene::Find("Close")->GetComponent<Button>()->Press();
        RunFrames(2);
    }
    EXPECT_THAT(results, ElementsAre(AdActionResultType::Skip, AdActionResultType::Success));

    const BannerView::BannerViewSettings banner = BannerView::SettingsFor({.position = BannerPosition::TopLeft}, 401);
    EXPECT_EQ(banner.size, Vector2(960, 150));
    EXPECT_EQ(banner.shift, Vector2(480, -138));
}
