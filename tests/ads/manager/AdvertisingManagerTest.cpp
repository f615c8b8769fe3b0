/*
 * Drives one advertising manager against fake networks, a fake player and remote settings that a
 * test can change while it runs. A test prepares the fakes, calls Start, which publishes the
 * settings and registers the manager, and then asks for ads through Show or IsAvailable. Showing
 * merely makes a request: the test plays the phone's part by calling Open and Close on the fake
 * ad, and the manager's answers collect in shared lists. Time passes by moving the wall clock or
 * by running frames, depending on what the checked behaviour is based on.
 */
#include "ads/AdsTest.h"
#include "ads/manager/AdsNecessaryInfoServiceImplementation.h"
#include "engine/input/Input.h"
#include "engine/net/Internet.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/activity/ReachabilityHandler.h"

using namespace Engine;
using namespace Modules::Advertising;
using testing::ElementsAre;
using Result = AdActionResultType;

/// How often cross promotions are shown, and the reward settings.
struct FakeRemoteData final : Object, ICrossPromoAdvertisingAbTestData, IAbTestRewardSettingsData {
    // The defaults make interstitials 4, 8 and 12 cross promotions, after which the daily limit of
    // three is reached. Tests rewrite these fields after Start, so the manager has to ask the
    // getters again for later decisions.
    int offset = 4, perDay = 3, first = 4;
    std::vector<RvPlacementAbTestData> rewards;

    int xPromoIntersititalPresentationOffset() const override { return offset; }
    void SetxPromoIntersititalPresentationOffset(int value) override { offset = value; }
    int xPromoInterstitialMaxPerDay() const override { return perDay; }
    void SetxPromoInterstitialMaxPerDay(int value) override { perDay = value; }
    int xPromoFirstInterstitialShowNumber() const override { return first; }
    void SetxPromoFirstInterstitialShowNumber(int value) override { first = value; }
    const std::vector<RvPlacementAbTestData>& GetRewardsSettings() override { return rewards; }
};

class AdvertisingManagerTest : public AdsTest {
protected:
    // The list of services must be complete before this call, while the player and the remote data
    // are shared objects whose later changes still reach the manager. The settings go into the
    // container before Register, because registration without them ends with Failed.
    void Start() {
        const auto settings = std::make_shared<AdvertisingManagerSettings>();
        settings->AdServices = services;
        settings->AdvertisingInfo = player;
        // Two sources in one list: pacing holds the placement switches and the minimum level,
        // remote the cross promotion numbers and the rewards.
        settings->AbTestData = {pacing, remote};
        settings->AdvertisingPlacements = {{AdModule::Interstitial, "WithoutRules"}};
        Services::CreateServiceSingleton<IAdvertisingManagerSettings, AdvertisingManagerSettings>(settings);
        Register();
    }
    void Register() {
        // The first callback carries no status and is recorded as Success; the second delivers
        // outcomes such as Failed or Warning. A common list lets a test check that start-up
        // reports just once.
        manager.Register(
            Services::Container(), [this] { reports.push_back(InitializationStatus::Success); },
            [this](IRegisterable*, InitializationStatus status) { reports.push_back(status); });
        // Networks that have answered are taken over in a frame on the main thread, so without
        // these frames no ad would be available yet.
        RunFrames(2);
    }
    // Asking can have a side effect: for a rewarded video it may send the availability event that
    // the analytics tests count.
    bool IsAvailable(const std::string& placement, AdModule module = AdModule::Interstitial) {
        return manager.IsAdModuleByPlacementAvailable(module, placement);
    }
    // Results are stored in the order in which the callbacks arrive, which can differ from the
    // order of the requests. A request that was accepted adds nothing until the test plays the
    // events of its fake ad.
    void Show(AdModule module, const std::string& placement = "Default") {
        manager.TryShowAdByModule(module, placement, [this](Result result) { results.push_back(result); });
    }
    /// Shows and closes an interstitial; returns true if it was a cross promotion.
    bool ShowInterstitial() {
        // The caller cannot choose the kind of ad, so it is found by comparing the counter of
        // cross promotions before and after the request.
        const int before = promotion->shown;
        // This placement is exempt from the delay between interstitials, so calls can follow each
        // other without Wait.
        Show(AdModule::Interstitial, "9ChestInterstitial");
        const bool isCrossPromo = promotion->shown > before;
        if (isCrossPromo) promotion->Open(), promotion->Close();
        else interstitial->Open(), interstitial->Close();
        return isCrossPromo;
    }
    // Moves the intervals that are measured by the clock. Work that is done per frame still needs
    // RunFrames or Run.
    static void Wait(double seconds) { Time::SkipWallClock(TimeSpan::FromSeconds(seconds)); }

    // Members are initialised in the order of their declaration, so both networks must stay above
    // the ads that are added to them and above the list of services.
    const std::shared_ptr<FakeNetwork> network = std::make_shared<FakeNetwork>("net"),
                                       crossPromo = std::make_shared<FakeNetwork>("crosspromo");
    const std::shared_ptr<FakeElement<InterstitialModuleImplementor>> interstitial = network->Add<InterstitialModuleImplementor>();
    const std::shared_ptr<FakeElement<RewardedVideoModuleImplementor>> video = network->Add<RewardedVideoModuleImplementor>();
    const std::shared_ptr<FakeElement<BannerModuleImplementor>> banner = network->Add<BannerModuleImplementor>();
    const std::shared_ptr<FakeElement<CrossPromoModuleImplementor>> promotion = crossPromo->Add<CrossPromoModuleImplementor>();
    std::vector<std::shared_ptr<IAdvertisingService>> services{network, crossPromo};
    const std::shared_ptr<FakePlayer> player = std::make_shared<FakePlayer>();
    const std::shared_ptr<DefaultAdvertisingTestData> pacing = std::make_shared<DefaultAdvertisingTestData>();
    const std::shared_ptr<FakeRemoteData> remote = std::make_shared<FakeRemoteData>();
    AdvertisingManager manager;
    std::vector<InitializationStatus> reports;
    std::vector<Result> results;
};

// ---- pacing

TEST_F(AdvertisingManagerTest, RemoteConfigurationTogglesPlacements) {
    using Data = DefaultAdvertisingTestData;
    struct Case {
        const char* placement;
        bool isOn;
        bool IInGameAdvertisingAbTestData::*flag;
    };
    const Case cases[] = {{"BeforeResult", true, &Data::isNeedShowInterstitialBeforeResult},
                          {"AfterResult", false, &Data::isNeedShowInterstitialAfterResult},
                          {"Background", true, &Data::isNeedShowInterstitialAfterBackground},
                          {"SettingsOpen", false, &Data::isNeedShowSettingsOpenInterstitials},
                          {"SettingsClose", false, &Data::isNeedShowSettingsCloseInterstitials},
                          {"GalleryOpen", false, &Data::isNeedShowGalleryOpenInterstitials},
                          {"GalleryClose", false, &Data::isNeedShowGalleryCloseInterstitials},
                          {"InGameRestart", false, &Data::isNeedShowInGameRestartInterstitial},
                          {"9ChestInterstitial", true, &Data::isNeedShow9ChestInterstitial},
                          {"NextLevelSegment", true, &Data::isNeedShowInterstitialBetweenLevelSegments}};
    Start();
    for (const Case& each : cases) {
        // Checking before and after the flip shows that the placement follows its own switch in
        // both directions: BeforeResult goes from on to off, AfterResult from off to on. The flips
        // stay in place, so later rows run with the earlier switches changed.
        EXPECT_EQ(IsAvailable(each.placement), each.isOn) << each.placement;
        (*pacing).*each.flag = !each.isOn;
        EXPECT_EQ(IsAvailable(each.placement), !each.isOn) << each.placement;
    }
}

// A closed rewarded video starts the delay for the next interstitial: after 29 seconds
// BeforeResult is still refused, at exactly 30 it is allowed.
TEST_F(AdvertisingManagerTest, RespectsInterstitialDelayAndMinimumLevel) {
    Start();
    Show(AdModule::RewardedVideo);
    video->Open(), video->Close();
    Wait(29);
    EXPECT_FALSE(IsAvailable("BeforeResult"));
    EXPECT_TRUE(IsAvailable("9ChestInterstitial"));
    Wait(1);
    EXPECT_TRUE(IsAvailable("BeforeResult"));

    pacing->minLevelForInterstitialShowing = 3;
    // The level has to be above the minimum, not equal to it: with a minimum of 3, levels 1 to 3
    // are refused and 4 is allowed. The loop leaves the level at 5, so the refusals that follow
    // come from the deleted player.
    for (player->level = 1; player->level <= 4; ++player->level) EXPECT_EQ(IsAvailable("BeforeResult"), player->level > 3) << player->level;
    player->isDeleted = true;
    for (const AdModule module : {AdModule::Interstitial, AdModule::RewardedVideo, AdModule::Banner})
        EXPECT_FALSE(IsAvailable("Default", module));
}

TEST_F(AdvertisingManagerTest, RespectsDelayWhenHandlerRequestsNextAd) {
    Start();
    // The handler runs inside the hide event of the video. The delay must have begun before
    // handlers are called, or this request would show the interstitial at once.
    manager.OnAdHide().Add([this](AdModule, Result) { Show(AdModule::Interstitial, "BeforeResult"); });
    Show(AdModule::RewardedVideo);
    video->Open(), video->Close();
    EXPECT_EQ(interstitial->shown, 0);
}

// Clocks in Berlin go back from 3:00 to 2:00 at 01:00 UTC on this date. The video closes at
// 00:59:50 UTC, which is 2:59:50 local time, and 30 seconds later the local clock reads 2:00:20.
// Computed from local time the interval would seem negative, so the delay and the reporting
// interval must not depend on it.
TEST_F(AdvertisingManagerTest, ClockChangesDoNotExtendIntervals) {
    ::setenv("TZ", "Europe/Berlin", 1);
    ::tzset();
    Start();
    Time::SkipWallClock(DateTime::Of(2030, 10, 27, 0, 59, 50, DateTimeKind::Utc) - Time::UtcNow());  // ten seconds before
    IsAvailable("chest", AdModule::RewardedVideo);
    Show(AdModule::RewardedVideo);
    video->Open(), video->Close();
    Wait(30);
    EXPECT_TRUE(IsAvailable("BeforeResult"));
    // Drops the events sent so far, so that the count covers just the repeated question about
    // chest.
    analytics->names.clear();
    IsAvailable("chest", AdModule::RewardedVideo);
    EXPECT_EQ(analytics->names.size(), 1u) << "reports the availability again";
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}

TEST_F(AdvertisingManagerTest, ShowsInterstitialAfterMinuteOfInactivity) {
    Start();
    // The timer adds up the seconds passed to it and fires on reaching 60. The reset discards
    // these 59, so the 59 single steps that follow stay below the limit and the next one shows the
    // ad.
    manager.UpdateInactivityTimer(59);
    manager.ResetInactivityTimer();
    for (int i = 0; i < 59; ++i) manager.UpdateInactivityTimer(1);
    EXPECT_EQ(interstitial->shown, 0);
    manager.UpdateInactivityTimer(1);
    EXPECT_EQ(interstitial->shown, 1);
    interstitial->Open(), interstitial->Close();
    Wait(30);
    // Counting begins again from zero after the ad: 59 more seconds are not enough, although the
    // delay of 30 seconds is already over.
    manager.UpdateInactivityTimer(59);
    EXPECT_EQ(interstitial->shown, 1);
}

TEST_F(AdvertisingManagerTest, ShowsCrossPromoEveryFourthTimeUpToDailyLimit) {
    Start();
    std::vector<int> crossPromos;
    // Due numbers would be 4, 8, 12, 16 and 20. The limit of three turns 16 and 20 into ordinary
    // interstitials, but these still count, which is why the next due number is 24.
    for (int i = 1; i <= 20; ++i)
        if (ShowInterstitial()) crossPromos.push_back(i);
    EXPECT_THAT(crossPromos, ElementsAre(4, 8, 12));

    // The limit ends 24 hours after the first cross promotion; the next one is due as interstitial 24.
    for (int i = 21; i < 24; ++i) EXPECT_FALSE(ShowInterstitial()) << i;
    // The loops above do not move the clock, so the first cross promotion now lies exactly 86400
    // seconds back. That is still within the limit; one second more ends it.
    Wait(86400);
    EXPECT_FALSE(IsAvailable("DefaultCrossPromo"));
    Wait(1);
    EXPECT_TRUE(IsAvailable("DefaultCrossPromo"));
    // With the ordinary interstitial and the connection both gone, a cross promotion is what
    // remains to satisfy the request.
    interstitial->isAvailable = false;
    Internet::SetReachability(Engine::Reachability::None);  // cross promotions are cached on disk
    RunFrames(1);
    EXPECT_TRUE(ShowInterstitial());
    // 20 + 3 + 1 requests, each answered once, whichever kind of ad was shown.
    EXPECT_EQ(results.size(), 24u);
}

TEST_F(AdvertisingManagerTest, CrossPromoFollowsConfiguredStartAndInterval) {
    Start();
    // Keeps the daily limit out of the way: this test shows six cross promotions, more than the
    // default of three.
    remote->perDay = 100;
    int shown = 0;
    // The configured start counts interstitials since the manager started, so those already shown
    // are added. In the second call six have passed and a start of 4 becomes 10, while the
    // returned positions are again relative to the call.
    const auto crossPromosOfNextSix = [&](int first, int offset) {
        remote->first = shown + first;
        remote->offset = offset;
        std::vector<int> crossPromos;
        for (int i = 1; i <= 6; ++i, ++shown)
            if (ShowInterstitial()) crossPromos.push_back(i);
        return crossPromos;
    };
    // An offset of 0 means a single cross promotion without repetition.
    EXPECT_THAT(crossPromosOfNextSix(4, 0), ElementsAre(4));
    // A negative offset turns the configured start and the interstitials after it into cross
    // promotions.
    EXPECT_THAT(crossPromosOfNextSix(4, -1), ElementsAre(4, 5, 6));
    // Twelve were shown before, so the start is 14 and the next is due at 17, which are positions
    // 2 and 5.
    EXPECT_THAT(crossPromosOfNextSix(2, 3), ElementsAre(2, 5));
    // The start of 18 + 9 = 27 lies beyond this round, which covers 19 to 24.
    EXPECT_THAT(crossPromosOfNextSix(9, 1), ElementsAre());
}

// ---- requests

TEST_F(AdvertisingManagerTest, CallsBackOncePerRequest) {
    Start();
    Show(AdModule::Interstitial);
    // A second request is refused at once and must leave the pending one untouched, which still
    // gets its own answer below.
    Show(AdModule::RewardedVideo);  // while the first is still opening
    EXPECT_THAT(results, ElementsAre(Result::NotAvailable));
    interstitial->Open(Result::Error);
    interstitial->Close();  // late event of the failed ad
    EXPECT_THAT(results, ElementsAre(Result::NotAvailable, Result::Error));

    results.clear();
    Wait(60);
    // The hide event is sent before the callback, so this handler makes a second request while the
    // first still waits for its answer. The manager must keep the two callbacks apart: Skip
    // belongs to the first, Success to the second. The condition stops the handler from asking
    // again when the second video closes.
    manager.OnAdHide().Add([this](AdModule, Result) {
        if (results.empty() && video->shown == 1) Show(AdModule::RewardedVideo);  // before the first request's callback
    });
    Show(AdModule::RewardedVideo);
    video->Open(), video->Close(Result::Skip);
    EXPECT_THAT(results, ElementsAre(Result::Skip));
    video->Open(), video->Close();
    EXPECT_THAT(results, ElementsAre(Result::Skip, Result::Success));

    results.clear();
    video->isAvailable = interstitial->isAvailable = false;
    Show(AdModule::RewardedVideo);
    // With no ad to show, the connection decides the answer: NotAvailable while online, NoInternet
    // while offline.
    Internet::SetReachability(Engine::Reachability::None);
    RunFrames(1);
    Show(AdModule::RewardedVideo);
    EXPECT_THAT(results, ElementsAre(Result::NotAvailable, Result::NoInternet));
}

TEST_F(AdvertisingManagerTest, HidesBannerDuringVideoAndWhileLocked) {
    Start();
    Show(AdModule::Banner);
    banner->Open();
    // For a banner this value returns to 0 when it is hidden, whereas for full-screen ads it keeps
    // counting up.
    EXPECT_EQ(banner->shown, 1);
    // This event must not make the manager forget the visible banner, or the banner would neither
    // be hidden for the video nor return after it.
    banner->Close();  // late event of an earlier banner
    Show(AdModule::RewardedVideo);
    EXPECT_EQ(banner->shown, 0);
    video->Open(), video->Close();
    EXPECT_EQ(banner->shown, 1);
    // A video that fails to open has to end with the banner visible again, just like one that was
    // closed normally. The same holds for a request that finds no interstitial.
    Show(AdModule::RewardedVideo);
    video->Open(Result::Error);
    EXPECT_EQ(banner->shown, 1);
    interstitial->isAvailable = false;
    Show(AdModule::Interstitial, "WithoutRules");
    EXPECT_EQ(banner->shown, 1);
    // Locks are counted per name: two locks by "a" need two unlocks by "a", and the unlock by "b",
    // which holds none, changes nothing. The last unlock brings the banner back without a new
    // request.
    manager.LockAd(AdModule::Banner, "a");
    manager.LockAd(AdModule::Banner, "a");
    manager.UnlockAd(AdModule::Banner, "a");
    manager.UnlockAd(AdModule::Banner, "b");
    EXPECT_EQ(banner->shown, 0);
    manager.UnlockAd(AdModule::Banner, "a");
    EXPECT_EQ(banner->shown, 1);
    player->dataDeleted.Raise();
    EXPECT_EQ(banner->shown, 0);
    manager.LockAd(AdModule::Interstitial, "a");
    EXPECT_FALSE(IsAvailable("WithoutRules"));
    // The two calls treat an unknown module differently: locking throws, while asking for
    // availability logs a message and returns false.
    EXPECT_THROW(manager.LockAd(AdModule::None, "a"), KeyNotFoundError);
    ExpectLog("None is not implemented!");
    EXPECT_FALSE(IsAvailable("Default", AdModule::None));
}

TEST_F(AdvertisingManagerTest, AnswersBannerRequestsBeforeBannerIsHidden) {
    Start();
    Show(AdModule::Banner);
    banner->Open();
    Show(AdModule::Banner);  // is already visible
    // Cleared after the request for the visible banner, so a callback held back until the video
    // hides the banner would appear as an unexpected result.
    results.clear();
    Show(AdModule::RewardedVideo);
    banner->Close();
    EXPECT_THAT(results, ElementsAre());
}

TEST_F(AdvertisingManagerTest, BannerCanBeRequestedAgainFromItsCallback) {
    Start();
    int failures = 0;
    // The callback makes a new request while the manager is still reporting the first failure. A
    // manager that cleared its stored callback after the call, not before, would lose the new one,
    // and the second Open would add no result. The counter allows one repetition.
    manager.TryShowAdByModule(AdModule::Banner, "Default", [&](Result result) {
        if (result == Result::Error && ++failures == 1) Show(AdModule::Banner);
    });
    banner->Open(Result::Error);
    EXPECT_EQ(failures, 1);
    results.clear();
    banner->Open(Result::Error);
    EXPECT_THAT(results, ElementsAre(Result::Error));
}

TEST_F(AdvertisingManagerTest, UsesFirstNetworkWithAvailableAd) {
    const auto second = std::make_shared<FakeNetwork>("second");
    const auto other = second->Add<RewardedVideoModuleImplementor>();
    // The order of the list is the order of preference, and Start hands the list over, so the
    // network has to be added first.
    services.push_back(second);
    Start();
    Show(AdModule::RewardedVideo);
    // The second network is not even asked while an earlier one has a video.
    EXPECT_EQ(other->checks, 0);
    video->Open(), video->Close();
    video->isAvailable = false;
    Show(AdModule::RewardedVideo);
    EXPECT_EQ(other->shown, 1);
}

TEST_F(AdvertisingManagerTest, ShowsInterstitialSomeFramesAfterResuming) {
    Start();
    Program::SetMinimised(true);
    RunFrames(1);
    Program::SetMinimised(false);
    // The call that resumes the program must not show the ad itself; it follows within the next
    // three frames.
    EXPECT_EQ(interstitial->shown, 0);
    RunFrames(3);
    EXPECT_EQ(interstitial->shown, 1);
}

// ---- start-up, rewards and analytics

TEST_F(AdvertisingManagerTest, StartsDespiteFailingNetworks) {
    ExpectLog("IAdvertisingManagerSettings");
    Register();  // without settings
    EXPECT_THAT(reports, ElementsAre(InitializationStatus::Failed));
    EXPECT_FALSE(Services::AdvertisingManager());
    EXPECT_THROW(AdvertisingManager().Initialize({}, nullptr, {}), NotImplementedError);

    reports.clear();
    // One network fails, one stays silent, one is not supported and one works. The silent one
    // holds back the report until StartTimeout has passed; then start-up ends with Warning, and
    // the ads of the working network can be used.
    const auto failing = std::make_shared<FakeNetwork>("failing", InitializationStatus::Failed);
    const auto silent = std::make_shared<FakeNetwork>("silent");
    const auto unsupported = std::make_shared<FakeNetwork>("unsupported");
    failing->Add<RewardedVideoModuleImplementor>();
    silent->isSilent = true;
    unsupported->isSupported = false;
    services = {failing, silent, unsupported, network};
    ExpectLog("initialized with status Failed");
    Start();
    EXPECT_TRUE(reports.empty());
    Run(AdvertisingManager::StartTimeout + 0.1);
    EXPECT_THAT(reports, ElementsAre(InitializationStatus::Warning));
    EXPECT_EQ(Services::AdvertisingManager(), &manager);
    Show(AdModule::RewardedVideo);
    EXPECT_EQ(video->shown, 1);
    // The outcome is final after the timeout, so this late answer must not cause a second report.
    silent->OnServiceInitialized().Raise(silent.get(), InitializationStatus::Success);
    RunFrames(3);
    EXPECT_EQ(reports.size(), 1u);
}

TEST_F(AdvertisingManagerTest, AddsNetworksOnMainThread) {
    network->isSilent = true;
    Start();
    // Joining guarantees that the event has been raised before availability is checked. The
    // network is still missing then, because the list changes in the next frame of the main
    // thread.
    std::thread([&] { network->OnServiceInitialized().Raise(network.get(), InitializationStatus::Success); }).join();
    EXPECT_FALSE(IsAvailable("Default", AdModule::RewardedVideo)) << "the main thread may be using the list of networks";
    RunFrames(1);
    EXPECT_TRUE(IsAvailable("Default", AdModule::RewardedVideo));
}

TEST_F(AdvertisingManagerTest, RewardSettingsDependOnLevel) {
    using State = RewardedVideoShowingAdsState;
    // Levels 1 and 2 take the entries of the first list; from level 3 on the second list repeats.
    // Level 5 is two steps past the start of that list, and 2 modulo 2 gives entry 0, which is
    // None.
    const AbTestRvSettings settings{{State::Rewarded, State::FreeReward}, {State::None, State::Rewarded}, 5};
    remote->rewards = {{"chest", settings}, {"empty", {{}, {}, 1}}};
    Start();
    std::vector<State> states;
    for (player->level = 1; player->level <= 6; ++player->level) states.push_back(manager.GetPlacementSettings("chest").showAdsState);
    EXPECT_THAT(states, ElementsAre(State::Rewarded, State::FreeReward, State::None, State::Rewarded, State::None, State::Rewarded));
    EXPECT_EQ(manager.GetPlacementSettings("chest").reward, 5);
    // A placement with empty lists yields None, whereas level 0 and an unknown placement are
    // errors.
    EXPECT_EQ(manager.GetPlacementSettings("empty").showAdsState, State::None);
    player->level = 0;
    EXPECT_THROW(manager.GetPlacementSettings("chest"), Error);
    EXPECT_THROW(manager.GetPlacementSettings("other"), Error);
}

TEST_F(AdvertisingManagerTest, ReportsAvailabilityOncePerInterval) {
    Start();
    const auto reported = [&](const std::string& placement) {
        const size_t before = analytics->names.size();
        IsAvailable(placement, AdModule::RewardedVideo);
        return analytics->names.size() - before;
    };
    EXPECT_EQ(reported("chest"), 1u);
    EXPECT_EQ(analytics->names.back(), "net_video_availability_check");
    EXPECT_EQ(reported("other"), 1u);
    // Each placement has its own interval of 10 seconds: after 9 chest stays silent, at exactly 10
    // it is reported again.
    Wait(9);
    EXPECT_EQ(reported("chest"), 0u);
    Wait(1);
    EXPECT_EQ(reported("chest"), 1u);
    EXPECT_EQ(CustomPrefStore::GetDateTime("last_send_video_chest"), Time::UtcNow());
    // The interval is over once more, so it is the removed entry that suppresses the report.
    Wait(10);
    pacing->advertisingAvailabilityEventInfo.Remove(AdModule::RewardedVideo);
    EXPECT_EQ(reported("chest"), 0u);
    analytics->names.clear();
    // Of these three events, just the video's request reaches analytics.
    banner->Invoke_OnAdRequested("id");
    promotion->Invoke_OnAdClick("id");
    video->Invoke_OnAdRequested("id");
    EXPECT_THAT(analytics->names, ElementsAre("net_video_request"));
}
