#include "engine/net/Internet.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/GameManager.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/TestAds.h"
#include "play/Play.h"

using Mirovane::GameStateType;
using Modules::General::AdActionResultType;
using Modules::General::AdModule;
using Ostrakit::TestAds;

class AdsPlayTest : public EngineTest {
protected:
    static Modules::General::IAdvertisingManager& Advertising() { return *Modules::General::Services::AdvertisingManager(); }
};

TEST_F(AdsPlayTest, LevelEndsOnceForAnyAdOutcome) {
    struct Case {
        const char* name;
        bool hasAd, canShow, isOnline;
        int shown;
    };
    for (const Case& each : {Case{"no ad", false, true, true, 0}, Case{"shown", true, true, true, 1}, Case{"failed", true, false, true, 0},
                             Case{"offline", true, true, false, 0}}) {
        SCOPED_TRACE(each.name);
        Play game;
        Ostrakit::PhoneSettings::Instance().hasInterstitials = each.hasAd;
        game.WaitForGrinding();
        TestAds::Current().canShow = each.canShow;
        if (!each.isOnline) Engine::Internet::SetReachability(Engine::Reachability::None);
        int results = 0, shown = 0;
        const Engine::Event<Mirovane::GameManager*, GameStateType>::Handler count = [&](Mirovane::GameManager*, GameStateType state) {
            results += state == GameStateType::Result;
        };
        Mirovane::GameManager::OnGameStateWillChange().Add(count);
        Advertising().OnAdHide().Add([&](AdModule, AdActionResultType) { ++shown; });
        game.PlayLevel();
        game.Run(5);
        Mirovane::GameManager::OnGameStateWillChange().Remove(count);
        EXPECT_EQ(results, 1);
        EXPECT_EQ(shown, each.shown);
    }
}

TEST_F(AdsPlayTest, AdPausesGame) {
    Engine::Graphics::Start(false);
    Play game({.level = 2});
    game.WaitForGrinding();
    game.Grind(0.3f);
    TestAds::Current().hasCard = true;
    std::vector<AdActionResultType> results;
    const auto showAd = [&](AdModule module) {
        Advertising().TryShowAdByModule(module, "boss_extra_try", [&](AdActionResultType result) { results.push_back(result); });
        game.RunUntil([] { return Play::Find("AdCard"); });
    };
    showAd(AdModule::RewardedVideo);
    EXPECT_TRUE(Engine::FrameLoop::IsSuspended());
    game.StartFilmstrip(0.4);
    game.Run(1.6);
    game.TapObject("AdCard/Card/Clock");
    game.Run(0.8);
    EXPECT_TRUE(game.TapObject("AdCard/Card/Question/Panel/Watch"));
    game.Run(2.4);
    game.SaveFilmstrip("ads_video");
    EXPECT_TRUE(game.TapObject("AdCard/Card/Close"));
    game.Run(0.5);
    EXPECT_THAT(results, testing::ElementsAre(AdActionResultType::Success));
    EXPECT_EQ(Play::State(), GameStateType::Grinding);
    EXPECT_FALSE(Engine::FrameLoop::IsSuspended());

    game.Run(1);  // until the next video is loaded
    showAd(AdModule::RewardedVideo);
    game.Run(1);
    game.TapObject("AdCard/Card/Clock");
    game.Run(0.2);
    EXPECT_TRUE(game.TapObject("AdCard/Card/Question/Panel/Stop"));
    game.Run(0.5);
    EXPECT_EQ(results.back(), AdActionResultType::Skip);
}
