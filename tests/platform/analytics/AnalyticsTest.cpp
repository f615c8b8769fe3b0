/*
 * Follows analytics events from the senders through the manager and its AppsFlyer service to the
 * lines of events.jsonl in the data folder. Start sets up the services and the consent before it
 * registers the manager, since consent has to be decided by then. Events reads the file back as
 * short texts, which the tests compare in order. Sessions, blocked events, missing consent and the
 * retention day are covered too.
 */
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/store/Files.h"
#include "framework/Services.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/WaitingTest.h"
#include "platform/analytics/AnalyticsManager.h"
#include "platform/analytics/AppsFlyerAnalyticsServiceImplementor.h"
#include "platform/analytics/CommonEvents.h"
#include "platform/analytics/CommonGameAnalyticsTracker.h"

using namespace Engine;
using namespace Modules::General;
using testing::ElementsAre;

// Blocks a single event by name, so a test can see that the others still get through.
class BlockingService final : public Object, public IEventsSamplingService {
public:
    bool IsBlockingEventsEnabled() const override { return true; }
    const std::vector<std::string>& BlockedEventsList() const override { return list; }
    std::vector<std::string> list{"level_start"};
};

/// A stub that does nothing.
class FakePrivacy final : public Object, public IPrivacyManager {
public:
    bool IsPrivacyButtonAvailable() override { return false; }
    bool WasPersonalDataDeleted() override { return false; }
    void SetWasPersonalDataDeleted(bool) override {}
    void GetTermsAndPolicyURI(Delegate<void(bool, const std::string&)>) override {}
};

class AnalyticsTest : public WaitingTest {
protected:
    /// Registers the manager, as the initialisation queue does.
    void Start(std::optional<bool> consent = true) {
        // A test that resets the statics calls Start again without the base class's constructor,
        // so the scheduler is requested here too.
        Scheduler::Instance();
        Services::CreateServiceSingleton<IPrivacyManager, FakePrivacy>(std::make_shared<FakePrivacy>());
        const auto service = std::make_shared<AppsFlyerAnalyticsServiceImplementor>(AppsFlyerSettings("app", "key"));
        Services::CreateServiceSingleton<IAnalyticsManagerSettings, AnalyticsManagerSettings>(
            std::make_shared<AnalyticsManagerSettings>(std::vector<std::shared_ptr<IAnalyticsService>>{service}));
        // No value means that the user was never asked, which is different from a refusal.
        if (consent) KxAppsFlyerManager::SetUserConsent(*consent);
        manager = std::make_unique<AnalyticsManager>();
        manager->Register(
            Services::Container(), [this] { ++completed; },
            [this](IRegisterable*, InitializationStatus status) { warnings += status == InitializationStatus::Warning; });
        // Registration finishes over several frames, and the tests check its counters right after
        // Start.
        RunFrames(4);
    }
    /// The events written to the log file, without their session id.
    std::vector<std::string> Events(size_t count) {
        std::vector<std::string> events;
        // The file may be written with a delay, so it is read afresh until it holds enough events.
        // The result is ignored: after 10 seconds the caller's comparison fails and shows what was
        // there.
        RunUntil(
            [&] {
                // Each attempt reads the whole file again, so lines from the previous one would be
                // counted twice.
                events.clear();
                for (const std::string& line : Split(Files::ReadText(Program::DataFolder() / "events.jsonl").value_or(""), '\n')) {
                    if (line.empty()) continue;
                    const Json json = ParseJson(line);
                    std::string text = json["name"];
                    if (json.contains("parameters"))
                        for (const auto& [key, value] : json["parameters"].items())
                            if (key != "session_id") text += " " + key + "=" + value.get<std::string>();
                    events.push_back(text);
                }
                // The count is a minimum. Surplus events already in the file are returned as well
                // and fail the comparison.
                return events.size() >= count;
            },
            10);
        return events;
    }

    std::unique_ptr<AnalyticsManager> manager;
    int completed = 0, warnings = 0;
};

TEST_F(AnalyticsTest, FailedBackEndDoesNotStopProgram) {
    // Replaces the plug-in's start function with one that immediately reports an error, for as
    // long as this object exists.
    const Ostrakit::PluginClass offline{"KxAppsFlyerManager",
                                        {{"KxAppsFlyerInit", [](const std::string&, bool, Ostrakit::Callback<int, std::string> started,
                                                                Ostrakit::Callback<std::string>) { started(2, "No connection"); }}}};
    ExpectLog("No connection");
    ExpectLog("initialized with status Failed");
    Start();
    // The failure reaches the caller as a warning, so the program can carry on.
    EXPECT_EQ(warnings, 1);
}

TEST_F(AnalyticsTest, EachVisitIsOneSession) {
    Start();
    EXPECT_EQ(completed, 1);
    Run(10.9);
    // Minimising ends the first session. The second begins with the frame after the return,
    // because that event is raised in the next frame.
    Program::SetMinimised(true);
    Program::SetMinimised(false);
    RunFrames(1);
    Run(3.5);
    Program::Quit();
    // The first session includes the frames run by Start, so its length is derived from the clock.
    // If that stood at 14.6, the result would be 14.6 - 3.5 = 11.1, written as 11. The second
    // session's 3.5 is cut to 3 in the same way.
    const std::string first = fmt::format("session_finish time={}", static_cast<int>(Time::RealSinceStart() - 3.5));
    EXPECT_THAT(Events(4), ElementsAre("session_start", first, "session_start", "session_finish time=3"));
}

TEST_F(AnalyticsTest, KeepsOrderAndFormatOfEvents) {
    const BlockingService blocking;
    Services::CreateServiceSingleton<IEventsSamplingService, BlockingService>(const_cast<BlockingService*>(&blocking));
    Start();
    EventParameters optional{{"x", "1"}};
    CommonEvents::SendLevelStart(3);  // blocked
    CommonEvents::SendLevelFinish(3, 12, CommonEvents::LevelResult::Fail, "a1", optional);
    optional["x"] = "2";  // no effect on the event already sent
    // The network's name becomes part of the event's name, and the revenue is written with 17
    // decimal places.
    CommonEvents::SendImpressionData("mopub", "{}", "unit", 0.5);
    CommonEvents::SendAdAvailabilityCheck("mopub", "video", true, "chest");
    manager->SendEvent("plain");
    // The extra parameter has the same name as one of the event's own, so the call throws and no
    // sixth event is expected in the file.
    EXPECT_THROW(CommonEvents::SendLevelFinish(3, 1, CommonEvents::LevelResult::Exit, "", {{"time", "2"}}), ArgumentError);
    EXPECT_THAT(Events(5), ElementsAre("session_start", "level_finish level_number=3 time=12 status=Fail level_id=a1 x=1",
                                       "af_mopub_ilrd_revenue unit_id=unit af_revenue=0.50000000000000000 impression_json_data={}",
                                       "mopub_video_availability_check ad_availability_status=True placement=chest", "plain"));
}

TEST_F(AnalyticsTest, WritesNothingWithoutConsent) {
    Start(false);
    EXPECT_EQ(completed, 1);
    // Registration completes despite the refusal, but the event must be dropped. Events then waits
    // its full 10 seconds, as nothing arrives.
    manager->SendEvent("secret");
    Run(1);
    EXPECT_TRUE(Events(1).empty());

    // Imitates a new run of the program in which the question of consent is still open.
    // Registering the manager then quits the program.
    Statics::ResetAll();
    Program::RunAtLoad();
    ExpectLog("You should call SetUserConsent method before Initialize!");
    Start(std::nullopt);
    EXPECT_TRUE(Program::IsQuitting());
}

TEST_F(AnalyticsTest, RetentionDayCoversFirstTwoDays) {
    // Pretends that the first launch was this many hours ago and returns the resulting day.
    const auto day = [](int hoursAgo) {
        CustomPrefStore::SetDateTime("first_launch", Time::LocalNow().AddSeconds(-hoursAgo * 3600.0));
        return CommonGameAnalyticsTracker::CurrentRetentionDay();
    };
    // Nothing is stored yet, and -1 stands for no retention day.
    EXPECT_EQ(CommonGameAnalyticsTracker::CurrentRetentionDay(), -1);
    const int hour = Time::LocalNow().Hour();  // anything longer ago was yesterday
    // At 15:20 the hour is 15. A launch 15 hours ago was at 00:20 today and gives -1, and 16 hours
    // ago was 23:20 yesterday and gives 1. With 39 hours it is 00:20 yesterday, still 1, and with
    // 40 it is 23:20 the day before, so 2. After 64 hours it is three days back, which no longer
    // counts.
    EXPECT_EQ(day(hour), -1);
    EXPECT_EQ(day(hour + 1), 1);
    EXPECT_EQ(day(hour + 24), 1);
    EXPECT_EQ(day(hour + 25), 2);
    EXPECT_EQ(day(hour + 49), -1);
    // From 15:20 this skips 24 - 15 + 1 = 10 hours, to 01:20. Launches 3 and 5 hours earlier were
    // both yesterday, but only the second counts as day 1, so the date alone doesn't decide.
    Time::SkipWallClock(TimeSpan::FromSeconds((24 - hour + 1) * 3600.0));  // 1 a.m.
    EXPECT_EQ(day(3), -1);
    EXPECT_EQ(day(5), 1);
}
