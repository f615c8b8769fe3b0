/*
 * Checks what the game reports to advertising and analytics, using fakes that only record. The
 * presenter test raises screen, popup and shop events by hand and compares the placements
 * requested in return. Another test checks that the A/B test settings and the advertising settings
 * refer to the same objects. The last fixture boots the real game with recorded analytics and
 * reads the events for levels and reward videos.
 */
#include "ads/FakeAnalytics.h"
#include "ads/manager/AdvertisingManager.h"
#include "framework/Services.h"
#include "game/BootedGameTest.h"
#include "game/ads/AnalyticsController.h"
#include "game/ads/CountryRestrictionsService.h"
#include "game/ads/InterstitialPresenters.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"
#include "platform/abtest/AbTestServiceSettings.h"

using namespace Mirovane;
using Modules::Advertising::BaseAdvertisingManager;
using testing::ElementsAre;

/// Records the placements for which an ad is requested.
class FakeAdvertisingManager final : public BaseAdvertisingManager {
public:
    // The callback is never called, so for the presenters an ad neither succeeds nor fails.
    void TryShowAdByModule(AdModule, const std::string& placement, Modules::General::AdCallback) override {
        requested.push_back(placement);
    }
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>&, std::shared_ptr<IAdvertisingNecessaryInfo>,
                    const std::vector<std::shared_ptr<IAdvertisingAbTestData>>&, const std::vector<AdAvailabilityParameter>&,
                    const std::vector<AdPlacementModel>&) override {}
    RewardedVideoPlacementSettings GetPlacementSettings(const std::string&) override { return {}; }
    void UpdateInactivityTimer(float) override {}
    void ResetInactivityTimer() override {}

    std::vector<std::string> requested;
};

TEST(InterstitialPresentersTest, EveryEventRequestsItsOwnInterstitial) {
    // This test has no fixture to clean up for it. Services and screen events are static, so they
    // are reset here and again at the end to keep other tests apart.
    Engine::Statics::ResetAll();
    const auto advertising = std::make_shared<FakeAdvertisingManager>();
    // Registered before the presenters are created, so they find the fake no matter when they look
    // up the manager.
    Modules::General::Services::CreateServiceSingleton<IAdvertisingManager, FakeAdvertisingManager>(advertising);
    IGameEventService& events = ServicesHub::Instance().GameEventService();
    SceneObject* object = SceneObject::Create("Game");
    object->AddComponent<InterstitialAfterResultPresenter>();
    object->AddComponent<InterstitialOnOpenSettingsPresenter>();
    object->AddComponent<InterstitialOnCloseSettingsPresenter>();
    object->AddComponent<InterstitialGalleryPresenter>();
    object->AddComponent<InterstitialFunFairOnContinuePresenter>();
    object->AddComponent<InterstitialOnChestInventoryItemUnlockPresenter>();
    object->AddComponent<InterstitialRoulettePresenter>();
    object->AddComponent<InterstitialPowerMeterPresenter>();
    // Empties the record, runs the action and returns a copy, so each check sees only the requests
    // of its own action.
    const auto requestedBy = [&](auto&& action) {
        advertising->requested.clear();
        action();
        return advertising->requested;
    };
    // Puts a "|" between opening and closing the screen, which shows which of the two caused a
    // request. For Result_bonus the bar comes first, so only closing it asks for an ad.
    const auto onScreen = [&](ScreenType type) {
        return requestedBy([&] {
            ScreenBase::OnShowScreen().Raise(type);
            advertising->requested.push_back("|");
            ScreenBase::OnCloseScreen().Raise(type);
        });
    };
    EXPECT_THAT(onScreen(ScreenType::Result_bonus), ElementsAre("|", "AfterResult"));
    EXPECT_THAT(onScreen(ScreenType::Roulette), ElementsAre("BeforeRouletteScreen", "|", "AfterRouletteScreen"));
    EXPECT_THAT(onScreen(ScreenType::PowerMeter), ElementsAre("BeforePowerMeterScreen", "|", "AfterPowerMeterScreen"));
    EXPECT_THAT(onScreen(ScreenType::Shop), ElementsAre("GalleryOpen", "|", "GalleryClose"));
    // A screen without a presenter of its own leaves just the bar, although all presenters hear
    // its events.
    EXPECT_THAT(onScreen(ScreenType::Grinding), ElementsAre("|"));
    EXPECT_THAT(requestedBy([&] {
                    // The popup type None must request nothing: five placements are expected in
                    // all, and only two of them come from popups.
                    for (const PopupType type : {PopupType::None, PopupType::Settings}) {
                        PopupBase::OnShowPopup().Raise(type);
                        PopupBase::OnClosePopup().Raise(type);
                    }
                    events.ShopEvents().SwitchTab();
                    events.FunFairEvents().ClickContinue();
                    events.ChestEvents().PrepareUnlockItemPanelClose();
                }),
                ElementsAre("SettingsOpen", "SettingsClose", "GalleryTabSwitched", "FairContinueClicked", "ChestSkinReceivedClick"));
    // This presenter acts on its own creation and destruction, not only on an event. DestroyNow
    // removes it within the action, so its last request still falls into this record.
    EXPECT_THAT(requestedBy([&] {
                    SceneObject* screen = SceneObject::Create("Chests");
                    screen->AddComponent<InterstitialNineChestsScreen>();
                    events.ChestEvents().NineChestsClickSkip();
                    DestroyNow(screen);
                }),
                ElementsAre("Before9ChestInterstitial", "NoThanksClick9ChestInterstitial", "After9ChestInterstitial"));
    Engine::Statics::ResetAll();
}

TEST(CountryRestrictionsServiceTest, SettingsShareAbTestData) {
    Engine::Statics::ResetAll();
    CountryRestrictionsService restrictions;
    const auto abTestData = std::make_shared<AbTestData>();
    const auto tests = restrictions.CreateAbTestServiceSettings("mirovane", abTestData);
    // Stops the test if the size is wrong, since the entries up to index 4 are read below.
    ASSERT_EQ(tests->TestsData().size(), 5u);
    EXPECT_EQ(tests->TestsData()[0], abTestData);
    const auto advertising = restrictions.CreateAdvertisingManagerSettings();
    ASSERT_EQ(advertising->AbTestData.size(), 3u);
    // The last three of the five A/B test entries must be the very objects that advertising uses:
    // its entry 0 is entry 2 there. Casting to void* gives the address of the complete object,
    // which makes pointers to different interfaces comparable.
    for (size_t i = 0; i < 3; ++i)
        EXPECT_EQ(dynamic_cast<void*>(advertising->AbTestData[i].get()), dynamic_cast<void*>(tests->TestsData()[i + 2].get()));
    Engine::Statics::ResetAll();
}

class AnalyticsControllerTest : public BootedGameTest {
protected:
    AnalyticsControllerTest() {
        using Modules::General::Services;
        // This happens in the constructor, before a test calls Boot, so even the first events of
        // the game go to the fake. The field below is already initialized when this body runs.
        Services::CreateServiceSingleton<Modules::General::IAnalyticsManager, FakeAnalytics>(analytics);
        Services::AnalyticsManager();  // caches the fake
    }
    /// Takes the recorded events of levels and videos, with their main values.
    std::vector<std::string> Sent() {
        // Turns each event into one text, its name followed by the chosen values in the order they
        // were sent, such as "af_mopub_video_reward boss_extra_try". The record is emptied
        // afterwards, so the next call returns only newer events.
        std::vector<std::string> sent;
        for (size_t i = 0; i < analytics->names.size(); ++i) {
            const std::string& name = analytics->names[i];
            // Skipping other events keeps the expected lists short and independent of what else
            // the game reports.
            if (!name.starts_with("level_") && !name.ends_with("_reward")) continue;
            sent.push_back(name);
            for (const auto& [key, value] : analytics->parameters[i])
                if (key == "time" || key == "status" || key == "placement" || key == "level_id") sent.back() += " " + value;
        }
        analytics->names.clear();
        analytics->parameters.clear();
        return sent;
    }
    const std::shared_ptr<FakeAnalytics> analytics = std::make_shared<FakeAnalytics>();
};

TEST_F(AnalyticsControllerTest, ReportsLevelsAndVideosOnce) {
    Boot();
    BossEvents& boss = Hub().GameEventService().BossEvents();
    EXPECT_THAT(Sent(), ElementsAre(testing::StartsWith("level_start ")));
    // The duration is reported in whole seconds: 42.5 becomes 42.
    Run(42.5);
    Enter(GameStateType::Result);
    EXPECT_THAT(Sent(), ElementsAre(testing::StartsWith("level_finish 42 Complete ")));
    // The level has already been reported as finished, so losing it now must not send a second
    // level_finish.
    boss.LoseLevel();
    // Only two of these four calls count as a video: the answer with the state Rewarded and the
    // claim that names a placement. The free reward and the claim without a placement send
    // nothing.
    boss.RespondOnExtraTry({RewardedVideoShowingAdsState::Rewarded, Services::Events::BossExtraTryStatus::Approved, "boss_extra_try"});
    boss.RespondOnExtraTry({RewardedVideoShowingAdsState::FreeReward, Services::Events::BossExtraTryStatus::Approved, {}});
    Hub().GameEventService().ChestEvents().ClaimChestItem({{}, "tickets", false});
    Hub().GameEventService().ChestEvents().ClaimChestItem({"single_chest", "tickets", false});
    EXPECT_THAT(Sent(), ElementsAre("af_mopub_video_reward boss_extra_try", "af_mopub_video_reward single_chest"));
    Enter(GameStateType::Grinding);  // the same level again
    // Matches only an empty list, so returning to the level must not report another start.
    EXPECT_THAT(Sent(), ElementsAre());
}
