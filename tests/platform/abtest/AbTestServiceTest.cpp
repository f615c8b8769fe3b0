/*
 * Tests the A/B test service against a local server, from fetching a manifest and joining a group
 * to storing the result and filling the game's data objects. Start builds a new service for each
 * simulated launch, so groups and values carry over through stored data and not through the
 * object. The fixture is also the event logger, and its events and waiting time describe the
 * latest launch. The later tests use the manifest, the dump function and the tool functions
 * directly.
 */
#include <nlohmann/json.hpp>

#include "platform/abtest/AbTestManifest.h"
#include "platform/abtest/AbTestService.h"

#include "engine/base/Color.h"
#include "engine/store/Files.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/TestServer.h"
#include "platform/WaitingTest.h"

using namespace Engine;
using namespace Modules::General;
using testing::ElementsAre;

// The initial values act as the hard-coded ones: a test that expects a reward of 45 checks that no
// remote reward was applied.
struct SampleData final : Object, IAbTestData {
    int reward = 45;
    std::string levels = "a1";
    std::vector<int> prizes{1, 2, 3};
    REFLECT(SampleData, Object, reward, levels, prizes)
};

class AbTestServiceTest : public WaitingTest, public IEventLogger {
protected:
    // Joins the name and the values with spaces and drops the keys. An empty value leaves two
    // spaces in a row, as in "ab_test_join  a 0".
    void SendEvent(const std::string& eventName, const EventParameters& parameters) override {
        std::string text = eventName;
        for (const auto& [key, value] : parameters) text += " " + value;
        events.push_back(text);
    }

    /// Starts the service like a new run of the program, and returns the data as the game reads it. The service only
    /// waits briefly for its server, so use a fast pace only if no response is expected.
    std::shared_ptr<SampleData> Start(const std::string& endpoint, double pace = 1) {
        // The list is emptied first, so a test's expectations cover this launch alone.
        events.clear();
        const auto data = std::make_shared<SampleData>();
        const auto settings = std::make_shared<AbTest::AbTestServiceSettings>();
        settings->ProjectName = "our game";
        settings->Endpoint = endpoint;
        settings->EventLogger = this;
        settings->SetTestData({data});
        service = std::make_unique<AbTest::AbTestService>();
        bool isDone = false;
        const double start = Time::RealSinceStart();
        service->Initialize(settings, [&] { isDone = true; });
        EXPECT_TRUE(RunUntil([&] { return isDone; }, 10, pace));
        // RunUntil tests its condition before the first frame. If the service finishes within
        // Initialize, no frame runs and this is exactly 0.
        waited = Time::RealSinceStart() - start;
        return data;
    }
    // Reads the file itself instead of asking the service, and so shows what the next launch will
    // find.
    static Json Stored() { return ParseJson(Files::ReadText(AbTest::AbTestServiceData::File()).value())["ManifestData"]; }

    TestServer server;
    // Follows from the endpoint ending in "/v2" and the project name "our game", whose space
    // becomes an underscore.
    const std::string path = "/v2/android/our_game.json";
    std::unique_ptr<AbTest::AbTestService> service;
    std::vector<std::string> events;
    double waited = 0;
};

TEST_F(AbTestServiceTest, KeepsGroupWhenConfigurationChanges) {
    // Both groups set the reward to 60, once as a string and once as a fraction, so the result
    // doesn't depend on the draw. It must win over the configuration's 50. "Levels" has to match
    // the field despite its capital letter, and the unknown name must do no harm.
    const std::string first =
        R"({"config":{"Version":"7","Data":{"reward":50,"Levels":"b1","prizes":[9],"unknown":1,"SamplingDropPercent":100}},
                                 "ab_test":{"percent":100,"data":{"a":{"reward":"60"},"b":{"reward":60.0}}}})";
    server.SetReplies(path, {{.body = first, .headers = {{"ETag", "\"one\""}}}});
    auto data = Start(server.Url() + "/v2");
    EXPECT_EQ(data->reward, 60);
    EXPECT_EQ(data->levels, "b1");
    EXPECT_THAT(data->prizes, ElementsAre(9));
    // The group is drawn at random, so its name is taken from the file to build the expected
    // event.
    const std::string group = Stored()["AbTestGroupName"];
    EXPECT_THAT(events, ElementsAre("ab_test_join  " + group + " 0"));
    EXPECT_TRUE(service->IsBlockingEventsEnabled());
    // With no tag stored yet, the header holds just a pair of quotes.
    EXPECT_EQ(server.Requests()[0].Header("If-None-Match"), "\"\"");
    EXPECT_TRUE(service->RemoteManifestModel()->AbTest()->Data().contains(group));

    // A 304 reply has no body, so the 60 can only come from the stored manifest. Nothing was
    // joined or changed, hence no events.
    server.SetReplies(path, {{.code = 304}});
    EXPECT_EQ(Start(server.Url() + "/v2")->reward, 60);
    EXPECT_TRUE(events.empty());
    EXPECT_EQ(server.Requests().back().Header("If-None-Match"), "\"one\"");
    EXPECT_TRUE(service->RemoteManifestModel()->AbTest()->Data().contains(group));

    // Without a server, the last known values are kept.
    EXPECT_EQ(Start("")->reward, 60);

    // Builds a manifest that sets only the levels, with the version and groups given. The doubled
    // braces are literal ones for fmt.
    const auto startWith = [&](const char* version, const char* groups) {
        server.SetReplies(
            path, {{.body = fmt::format(R"({{"config":{{"Version":"{}","Data":{{"levels":"c1"}}}},"ab_test":{{"percent":100,"data":{}}}}})",
                                        version, groups)}});
        return Start(server.Url() + "/v2");
    };
    // The groups are now empty, yet the reward stays 60: a member keeps the values it joined with
    // while its group is still listed. The rest of the new configuration applies, so the levels
    // become "c1".
    data = startWith("8", R"({"a":{},"b":{}})");
    EXPECT_EQ(data->reward, 60);
    EXPECT_EQ(data->levels, "c1");
    EXPECT_THAT(events, ElementsAre("config_change 8_default"));
    // The joined group has disappeared, so the player leaves the test and isn't drawn into "c".
    // The configuration has no reward either, which brings back the initial 45.
    data = startWith("8", R"({"c":{}})");
    EXPECT_EQ(data->reward, 45);
    EXPECT_THAT(events, ElementsAre("ab_test_exit", "config_change 8_default"));

    // The list of dropped events is stored even though this manifest has no test section.
    server.SetReplies(path, {{.body = R"({"config":{"Version":"8","Data":{"SamplingDropEvents":["level_start"]}}})"}});
    Start(server.Url() + "/v2");
    EXPECT_EQ(Stored()["EventSamplingData"].dump(), R"(["level_start"])");
}

TEST_F(AbTestServiceTest, ConfigurationMayHaveNoVersion) {
    // This launch leaves stored data behind, so the next one isn't the first and an event there
    // would mean a change was reported.
    Start("");
    server.SetReplies(path, {{.body = R"({"config":{"Data":{"reward":50}}})"}});
    EXPECT_EQ(Start(server.Url() + "/v2")->reward, 50);
    EXPECT_TRUE(events.empty()) << "the version hasn't changed";
}

TEST_F(AbTestServiceTest, IgnoresOnlyInvalidValues) {
    // "much" is no number, so the reward keeps 45 while the levels from the same object still
    // apply. The byte E9 makes the tag invalid UTF-8, which nlohmann's dump rejects by default,
    // yet the group must still reach the file.
    server.SetReplies(path, {{.body = R"({"config":{"Version":"7","Data":{"reward":"much","levels":"b1","SamplingDropPercent":100}},
                                      "ab_test":{"percent":100.0,"data":{"a":{},"b":{},"c":{},"d":{}}}})",
                              .headers = {{"ETag", "\"caf\xE9\""}}}});
    std::string group;
    // The single reply is repeated for all four launches. If each one drew evenly among the four
    // groups, the later three would match the first by chance in 1 of 64 runs.
    for (int start = 1; start <= 4; ++start) {
        ExpectLog("remote configuration");
        const auto data = Start(server.Url() + "/v2");
        EXPECT_EQ(data->reward, 45);
        EXPECT_EQ(data->levels, "b1");
        EXPECT_TRUE(service->IsBlockingEventsEnabled());
        if (start == 1) group = Stored()["AbTestGroupName"];
        EXPECT_EQ(Stored()["AbTestGroupName"], group) << "the group is drawn only once";
        EXPECT_EQ(events.size(), start == 1 ? 1u : 0u);
    }
    // This is the group name used when no manifest could be obtained, so finding it here would
    // mean the whole manifest had been rejected.
    EXPECT_NE(group, "hardcoded");
}

TEST_F(AbTestServiceTest, StartsQuicklyDespiteFaultyResponses) {
    // The limit is in seconds of game time, and the logs are the texts that must appear for this
    // case.
    struct Case {
        const char* name;
        TestServer::Reply reply;
        std::vector<const char*> logs;
        double limit;
    };
    // At the fast pace, the slow reply's 4 real seconds correspond to up to 40 seconds of game
    // time, far beyond the limit of 3.5. The 100,000 brackets must produce a parse error instead
    // of exhausting the stack.
    const std::vector<Case> cases{
        {"silent", {.isSilent = true}, {}, 3.5},
        {"slow", {.body = "{}", .delay = 40 / Pace}, {}, 3.5},
        {"invalid", {.body = "<html>"}, {"[ABTest] An error", "line 1", "Failed to parse AB Test manifest"}, 1},
        {"incomplete", {.body = R"({"config":)", .isCut = true}, {"Network exception"}, 1},
        {"nested too deeply",
         {.body = R"({"config":{"Version":"1","Data":{"reward":50,"x":)" + std::string(100'000, '[') + std::string(100'000, ']') + "}}}"},
         {"[ABTest] An error", "nested too deeply", "Failed to parse AB Test manifest"},
         1},
        {"unavailable", {.code = 503}, {}, 2},
    };
    for (const Case& each : cases) {
        // Makes each case a first launch. With the file of the previous case, the group would
        // already be joined and the joining event would be missing.
        std::filesystem::remove(AbTest::AbTestServiceData::File());
        server.SetReplies(path, {each.reply});
        for (const char* text : each.logs) ExpectLog(text);
        // A limit above 3 marks the cases in which no reply arrives in time, so they can run at
        // the fast pace. The others need the slower one to give the server real time to answer.
        EXPECT_EQ(Start(server.Url() + "/v2", each.limit > 3 ? Pace : 1)->reward, 45) << each.name;
        EXPECT_LT(waited, each.limit) << each.name;
        EXPECT_TRUE(service->IsReady()) << each.name;
        EXPECT_THAT(events, testing::Contains("ab_test_join  hardcoded 1")) << each.name;
    }
    // Without an endpoint there is nothing to wait for, so the service must finish before the
    // first frame.
    Start("");
    EXPECT_EQ(waited, 0);
    // Nothing is expected to listen on port 1, so the connection itself fails.
    ExpectLog("Network exception");
    EXPECT_EQ(Start("http://127.0.0.1:1")->reward, 45);

    // A damaged file is replaced, so later starts aren't affected.
    Files::WriteText(AbTest::AbTestServiceData::File(), R"({"ManifestVersion":)");
    ExpectLog("ab_test_data.json");
    EXPECT_EQ(Start("")->reward, 45);
    EXPECT_EQ(Stored()["AbTestGroupName"], "hardcoded");
}

TEST_F(AbTestServiceTest, RedrawsEventSamplingOnceIfMigrationIsAllowed) {
    SamplingAbTestData sampling;
    AbTest::AbTestManifest manifest;
    sampling.SamplingDropPercent = 0;
    // The pair tells whether sampling is on and whether this very call made the draw. The manifest
    // remembers earlier draws, so the order of the calls below matters.
    const auto draw = [&] {
        const auto result = manifest.TryJoinEventsSampling(sampling);
        return std::pair(result.isEnabled, result.isJoinedNow);
    };
    EXPECT_EQ(draw(), std::pair(false, true));
    // Shares of 0 and 100 percent make a draw certain. Raising the share alone doesn't repeat a
    // draw already made.
    sampling.SamplingDropPercent = 100;
    EXPECT_EQ(draw(), std::pair(false, false));
    sampling.IsSamplingMigrationAllowed = true;
    EXPECT_EQ(draw(), std::pair(true, true));
    // The permitted second draw has been used up, so the result stays on although the share is 0
    // again.
    sampling.SamplingDropPercent = 0;
    EXPECT_EQ(draw(), std::pair(true, false));
}

TEST_F(AbTestServiceTest, GamesCanChooseSampledEvents) {
    const auto sampling = std::make_shared<SamplingAbTestData>();
    sampling->SamplingDropPercent = 100;
    sampling->SamplingDropEvents = {"map_opened"};
    // No endpoint is set, so the percentage and the event list come from the game's own object.
    const auto settings = std::make_shared<AbTest::AbTestServiceSettings>();
    settings->EventLogger = this;
    settings->SetTestData({sampling});
    AbTest::AbTestService games;
    // No callback is given, so the test polls IsReady instead.
    games.Initialize(settings, {});
    ASSERT_TRUE(RunUntil([&] { return games.IsReady(); }));
    EXPECT_TRUE(games.IsBlockingEventsEnabled());
    EXPECT_THAT(games.BlockedEventsList(), ElementsAre("map_opened"));
    EXPECT_THAT(games.TestsData(), ElementsAre(sampling));
}

// All colours start as white, which tells a field left alone from one that was overwritten with
// the transparent Clear.
struct ColouredData final : Object, IAbTestData {
    Color title = White, shadow = White, frame = White;
    REFLECT(ColouredData, Object, title, shadow, frame)
};

TEST_F(AbTestServiceTest, ColoursNeedAllChannels) {
    const auto data = std::make_shared<ColouredData>();
    AbTest::AbTestManifest manifest;
    // Covers a complete colour, an explicit null and a missing channel. Null sets the field to
    // Clear, while the incomplete colour is reported and leaves the field unchanged.
    manifest.RemoteConfigData = ParseJson(R"({"title":{"r":1,"g":0,"b":0,"a":1},"shadow":null,"frame":{"r":1,"g":0,"b":0}})");
    ExpectLog("The colour's a is missing");
    manifest.PopulateTestsData({data});
    EXPECT_EQ(data->title, Color(1, 0, 0, 1));
    EXPECT_EQ(data->shadow, Clear);
    EXPECT_EQ(data->frame, White);
}

struct MoreData final : Object, IAbTestData {
    std::vector<int> prizes{3, 4};
    REFLECT(MoreData, Object, prizes)
};

TEST_F(AbTestServiceTest, DumpsValuesOfAllObjects) {
    const std::filesystem::path file = Program::DataFolder() / "dump.json";
    // Both objects have a field called prizes. Their lists 1, 2, 3 and 3, 4 are merged under that
    // one name, with the shared 3 appearing once.
    AbTest::AbTestServiceUtils::DumpTestsData(file, {std::make_shared<SampleData>(), std::make_shared<MoreData>()});
    const Json dump = ParseJson(Files::ReadText(file).value());
    EXPECT_EQ(dump["reward"], 45);
    EXPECT_EQ(dump["prizes"].dump(), "[1,2,3,4]");
}

TEST_F(AbTestServiceTest, ToolsCanSetGroupAndResetData) {
    CustomPrefStore::SetInt("current_level", 5);
    auto& tool = AbTest::AbTestService::Instance();
    // Adds "test" to the path after the endpoint. It is set on the shared instance but must also
    // affect the separate service that Start creates.
    tool.SetShouldUseTestUrl(true);
    tool.SetManifest(nullptr, "a", Json{{"reward", 70}}, "tag");
    EXPECT_EQ(tool.LoadServiceData()->GetManifestInfo().AbTestGroupName, "a");
    // Every path gets a 304 without a body, so the 70 must come from what the tool stored. The tag
    // is sent back in quotes.
    server.SetHandler([](const TestServer::Request&) { return TestServer::Reply{.code = 304}; });
    EXPECT_EQ(Start(server.Url() + "/v2")->reward, 70);
    EXPECT_EQ(server.Requests()[0].path, "/v2/test/android/our_game.json");
    EXPECT_EQ(server.Requests()[0].Header("If-None-Match"), "\"tag\"");

    // Resetting also removes the game's saved level, not just the data of the test.
    tool.ResetAbTestData();
    EXPECT_FALSE(CustomPrefStore::HasKey("current_level"));
    EXPECT_EQ(Start("")->reward, 45);
}
