#include "engine/base/Program.h"
#include "engine/base/Workers.h"
#include "engine/store/Files.h"
#include "platform/PlatformTest.h"
#include "platform/bridge/ThreadDispatcher.h"
#include "platform/social/KxSavedGamesGPGS.h"
#include "platform/social/KxSocialGPGS.h"

using namespace Engine;
using namespace Modules::General;
using Ostrakit::Callback;
using Ostrakit::PluginClass;
using testing::ElementsAre;

class SocialTest : public PlatformTest {
protected:
    static int Calls(const char* method) {
        const auto calls = PluginClass::RecentCalls();
        return static_cast<int>(std::count(calls.begin(), calls.end(), method));
    }
    void SignIn() {
        social.localUser().Authenticate(RecordResult());
        RunFrames(2);
        results.clear();
    }
    /// Returns the cloud save afterwards. Permissions can only be requested once Initialize has signed in.
    std::string SaveOnNewPhone() {
        KxSavedGamesGPGS::Initialize();
        RunFrames(2);
        for (const auto permission : {KxGooglePermission::DriveAppFolder, KxGooglePermission::GamesLite})
            social.RequestPermission(permission, {});
        KxSavedGamesGPGS::SetInt("level", 1, true);
        RunFrames(3);
        return Files::ReadText(Program::DataFolder() / "cloud.json").value_or("none");
    }
    KxSocialGPGS::Done RecordResult() {
        return [this](bool isSuccess) { results.push_back(isSuccess); };
    }

    KxSocialGPGS& social = KxSocialGPGS::Instance();
    std::vector<bool> results;
};

TEST_F(SocialTest, ReportsOnlyCompleteAchievementsWhenSignedIn) {
    EXPECT_EQ(KxSocialGPGS::Active(), nullptr);
    KxSocialGPGS::Activate();
    EXPECT_EQ(KxSocialGPGS::Active(), &social);
    EXPECT_EQ(social.GetServerAuthCode(), "");
    EXPECT_EQ(Calls("KxSocialGPGSGetServerAuthCode"), 0);

    std::vector<std::string> loaded;
    const auto load = [&] {
        loaded = {"nothing"};
        social.LoadAchievements([&](const auto& achievements) {
            if (!achievements) return;
            loaded.clear();
            for (const auto& each : *achievements) loaded.push_back(fmt::format("{} {}", each.id, each.percentCompleted));
        });
        RunFrames(2);
        return loaded;
    };
    social.ReportProgress("first", 100, RecordResult());
    EXPECT_THAT(load(), ElementsAre("nothing"));
    EXPECT_THAT(results, ElementsAre(false));
    SignIn();
    EXPECT_EQ(social.localUser().userName(), "Player");
    social.ReportProgress("first", 99.9, RecordResult());
    EXPECT_THAT(results, ElementsAre(false));
    EXPECT_EQ(Calls("KxSocialGPGSUnlockAchievement"), 1);
    social.ReportProgress("first", 100, RecordResult());
    EXPECT_THAT(load(), ElementsAre("first 100"));
    EXPECT_THAT(results, ElementsAre(false, true));
    social.SignOut();
    EXPECT_THAT(load(), ElementsAre("nothing"));
}

TEST_F(SocialTest, AchievementComputesPercentCompleted) {
    const auto percent = [](const char* json) { return KxAchievementGPGS(*ReadNative<KxNativeAchievement>(json)).percentCompleted; };
    EXPECT_EQ(percent(R"({"type":1,"currentSteps":3,"totalSteps":4})"), 75);
    EXPECT_EQ(percent(R"({"type":1,"currentSteps":3,"totalSteps":0})"), 0);
    EXPECT_EQ(percent(R"({"type":0,"state":1})"), 0);
    EXPECT_THROW(KxAchievementGPGS(*ReadNative<KxNativeAchievement>(R"({"type":1})")).ReportProgress({}), NotImplementedError);
    EXPECT_EQ(ReadNative<KxNativeScore>(R"({"timestampMillis":1500})")->Date(), DateTime::FromUnixSeconds(1).AddSeconds(0.5));
}

TEST_F(SocialTest, LeaderboardLoadsTopScoresThenPlayerScore) {
    std::vector<std::string> requests;
    std::string others, own;
    const PluginClass service{
        "KxSocialGPGS",
        {{"KxSocialGPGSLoadScores", [&](const std::string& board, int type, int span, int rows, Callback<std::string> done) {
              requests.push_back(fmt::format("{} {} {} {}", board, type, span, rows));
              done(type == 0 ? own : others);
          }}}};
    KxLeaderboardGPGS board(KxLeaderboardType::Top, TimeScope::Week);
    board.id = "best";
    const auto load = [&] {
        results.clear();
        board.LoadScores(RecordResult());
        RunFrames(3);
        EXPECT_FALSE(board.loading());
        return results;
    };
    EXPECT_THAT(load(), ElementsAre(false));
    others = R"([{"score":9,"rank":1},{"score":7,"rank":2,"displayScore":"7 p"}])";
    EXPECT_THAT(load(), ElementsAre(false));
    EXPECT_FALSE(board.localUserScore());
    own = R"({"score":5,"rank":12})";
    EXPECT_THAT(load(), ElementsAre(true));
    EXPECT_EQ(board.localUserScore()->rank, 12);
    EXPECT_EQ(board.scores()[1].formattedValue, "7 p");
    others = "invalid";
    EXPECT_THAT(load(), ElementsAre(false));
    EXPECT_EQ(board.scores().size(), 2u);
    EXPECT_THAT(requests, ElementsAre("best 2 1 25", "best 2 1 25", "best 0 1 -1", "best 2 1 25", "best 0 1 -1", "best 2 1 25"));
}

TEST_F(SocialTest, CloudStoresProgressAndInvalidDataIsIgnored) {
    using Saved = KxSavedGamesGPGS;
    std::vector<std::string> events;
    Saved::OnProgressLoad().Add([&](bool isSuccess) {
        EXPECT_EQ(Saved::IsLoaded(), isSuccess) << "handlers may already read the values";
        events.push_back(fmt::format("load {}", isSuccess));
    });
    Saved::OnProgressSaved().Add([&](bool isSuccess) { events.push_back(fmt::format("saved {}", isSuccess)); });
    Saved::SetInt("level", 1, true);  // not signed in
    EXPECT_EQ(Calls("KxSavedGamesGPGSSaveGameProgress"), 0);
    SignIn();
    for (const auto permission : {KxGooglePermission::DriveAppFolder, KxGooglePermission::GamesLite})
        social.RequestPermission(permission, {});
    Saved::Initialize();
    RunFrames(2);
    EXPECT_FALSE(Saved::IsLoaded());  // nothing is saved yet
    EXPECT_EQ(Saved::GetInt("level", 0), 1);

    Saved::SetDouble("size", 3.0, false);
    Saved::SetString("name", "7", false);
    Saved::SetBool("won", true, false);
    Saved::SetDateTime("day", DateTime::FromUnixSeconds(86400), true);
    RunFrames(2);
    Saved::SetInt("level", 9, false);
    Saved::LoadGameProgress();
    RunFrames(2);
    EXPECT_TRUE(Saved::IsLoaded());
    EXPECT_EQ(Saved::GetInt("level", 0), 1);
    EXPECT_EQ(Saved::GetInt("size", 0), 3);
    EXPECT_EQ(Saved::GetInt("name", 5), 5);
    EXPECT_EQ(Saved::GetString("level"), "1");
    EXPECT_EQ(Saved::GetString("won"), "True");
    EXPECT_EQ(Saved::GetDateTime("day").kind, DateTimeKind::Local);
    ::setenv("TZ", "Asia/Tokyo", 1);
    EXPECT_EQ(Saved::GetDateTime("day").ToUtc(), DateTime::FromUnixSeconds(86400));
    ::setenv("TZ", "UTC", 1);
    EXPECT_THROW(Saved::GetDateTime("level"), InvalidCastError);

    Files::WriteText(Program::DataFolder() / "cloud.json", "{\"level\":");
    Saved::LoadGameProgress();
    RunFrames(2);
    EXPECT_FALSE(Saved::IsLoaded());
    EXPECT_EQ(Saved::GetInt("level", 0), 1);
    EXPECT_THAT(events, ElementsAre("load false", "load false", "saved true", "load true", "load false"));

    const int saves = Calls("KxSavedGamesGPGSSaveGameProgress");
    Saved::DeleteAll();
    Saved::DeleteAll();
    EXPECT_EQ(Calls("KxSavedGamesGPGSSaveGameProgress"), saves + 1);
    Ostrakit::PluginThread::RunAndWait([] {});  // wait for the callback
}

TEST_F(SocialTest, KeepsTimeOfDates) {
    ::setenv("TZ", "Europe/Berlin", 1);
    ::tzset();
    KxSavedGamesGPGS::SetDateTime("gift", DateTime::Of(2030, 6, 2, 8), false);
    EXPECT_EQ(KxSavedGamesGPGS::GetDateTime("gift").Hour(), 8);
    KxSavedGamesGPGS::SetDateTime("gift", DateTime::Of(2030, 6, 2, 8, 0, 0, DateTimeKind::Utc), false);
    EXPECT_EQ(KxSavedGamesGPGS::GetDateTime("gift").Hour(), 10);
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}

TEST_F(SocialTest, FirstSaveKeepsExistingCloudSave) {
    const std::string progress = R"({"level":12,"coins":12345678901,"debt":-2147483648,"share":0.33333333333333331})";
    Files::WriteText(Program::DataFolder() / "cloud.json", progress);
    EXPECT_EQ(SaveOnNewPhone(), progress);
    EXPECT_EQ(KxSavedGamesGPGS::GetInt("level", 0), 12);
    EXPECT_EQ(KxSavedGamesGPGS::GetDouble("coins", 0), 12345678901);
    EXPECT_EQ(KxSavedGamesGPGS::GetInt("debt", 0), std::numeric_limits<int>::min());
    EXPECT_EQ(KxSavedGamesGPGS::GetDouble("share", 0), 1.0 / 3);

    KxSavedGamesGPGS::SetDouble("average", NAN, true);
    KxSavedGamesGPGS::LoadGameProgress();
    RunFrames(2);
    EXPECT_EQ(KxSavedGamesGPGS::GetDouble("coins", 0), 12345678901);
}

TEST_F(SocialTest, FirstSaveCreatesCloudSave) { EXPECT_EQ(SaveOnNewPhone(), R"({"level":1})"); }

TEST_F(SocialTest, KeepsCloudSaveThatCouldNotBeLoadedOffline) {
    std::string cloud = R"({"level":12})";
    bool isOnline = false;
    Callback<bool> saved;
    Callback<std::string> loaded;
    const PluginClass service{"com.ostrakit.KxSocialGPGS.KxSavedGamesGPGS",
                              {{"KxSavedGamesGPGSInit", [] {}},
                               {"KxSavedGamesGPGSSetCallbacks",
                                [&](Callback<bool> onSaved, Callback<std::string> onLoaded) {
                                    saved = onSaved;
                                    loaded = onLoaded;
                                }},
                               {"KxSavedGamesGPGSLoadGameProgress", [&] { loaded(isOnline ? cloud : ""); }},
                               {"KxSavedGamesGPGSSaveGameProgress", [&](const std::string& json) {
                                    if (isOnline) cloud = json;
                                    saved(isOnline);
                                }}}};
    const auto save = [&](int level) {
        KxSavedGamesGPGS::SetInt("level", level, true);
        RunFrames(4);
        return cloud;
    };
    SaveOnNewPhone();
    EXPECT_EQ(save(2), R"({"level":12})");
    isOnline = true;
    EXPECT_EQ(save(3), R"({"level":12})");
    EXPECT_EQ(save(13), R"({"level":13})");
    // Progress made offline later on is saved.
    isOnline = false;
    save(14);
    isOnline = true;
    EXPECT_EQ(save(15), R"({"level":15})");
}

TEST_F(SocialTest, KeepsCloudSaveOfNextPlayer) {
    SaveOnNewPhone();
    social.SignOut();
    const std::string progress = R"({"level":12})";
    Files::WriteText(Program::DataFolder() / "cloud.json", progress);
    SignIn();
    EXPECT_EQ(SaveOnNewPhone(), progress);
}

TEST_F(SocialTest, SavesToCloudFromSeveralThreads) {
    SaveOnNewPhone();
    const auto save = [](const char* key) {
        for (int i = 1; i <= 100; ++i) KxSavedGamesGPGS::SetInt(key, i, true);
    };
    WorkerQueue queue;
    const Task<> other = queue.Run([&] { ThreadDispatcher::CheckThreadAttach([&] { save("keys"); }); });
    save("stars");
    queue.Finish();
    other.Result();
    const std::string saved = Files::ReadText(Program::DataFolder() / "cloud.json").value();
    EXPECT_THAT(saved, testing::HasSubstr(R"("keys":100)"));
    EXPECT_THAT(saved, testing::HasSubstr(R"("stars":100)"));
}
