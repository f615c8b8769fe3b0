#include <cstdlib>
#include <thread>

#include "game/ServicesHub.h"
#include "game/base/AbTestData.h"
#include "game/levels/LevelService.h"
#include "platform/TestServer.h"
#include "play/Play.h"

using Mirovane::GameStateType;

/// Starts the whole program with servers that work, are silent, or send nonsense.
class StartTest : public EngineTest {
protected:
    static constexpr double Pace = 10;

    /// Returns the game time until the first object is ready to be ground. It runs `pace` times as fast as real
    /// time; use a low pace if a reply is expected, to avoid timeouts on a busy machine.
    double Start(const std::string& address, double pace = Pace) {
        ::setenv("MIROVANE_SERVER", address.c_str(), 1);
        game.emplace(Play::Options{.frame = pace / 1000});
        const double start = Engine::Time::RealSinceStart();
        for (int i = 0; i < 4000 && Play::State() != GameStateType::Grinding; ++i) {
            game->Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_EQ(Play::State(), GameStateType::Grinding);
        return Engine::Time::RealSinceStart() - start;
    }
    ~StartTest() override { ::unsetenv("MIROVANE_SERVER"); }
    std::optional<Play> game;
};

TEST_F(StartTest, StartsForAnyServerReply) {
    const std::string levels = R"({"config":{"Version":"2","Data":{"levels":"a3w,a1s","levelRewardTickets":50}}})";
    struct Case {
        const char* name;
        TestServer::Reply reply;
        double startTime;  // 0 is immediately, 3 is the time limit
        std::vector<const char*> logs;
    };
    const std::vector<Case> cases{{"changed levels", {.body = levels}, 0, {}},
                                  {"silent", {.isSilent = true}, 3, {}},
                                  {"slow", {.body = levels, .delay = 60}, 3, {}},
                                  {"nonsense", {.body = "<html>"}, 0, {"[ABTest] An error", "line 1", "Failed to parse AB Test"}}};
    for (const Case& each : cases) {
        TestServer server;
        server.SetReplies("/v2/android/mirovane.json", {each.reply});
        for (const char* text : each.logs) ExpectLog(text);
        const double time = Start(server.Url(), each.startTime == 0 ? 1 : Pace);
        EXPECT_LT(time, each.startTime == 0 ? 3 : each.startTime + 0.5) << each.name;
        const bool isRemote = std::string(each.name) == "changed levels";
        EXPECT_EQ(Mirovane::GetAbTestData().levelRewardTickets, isRemote ? 50 : 45) << each.name;
        const auto& level = Hc::Services::ServicesHub::Instance().LevelService().ActiveLevel()->LevelInfo();
        EXPECT_EQ(level.LevelIndex(), isRemote ? 2 : 0) << each.name;
        game.reset();
    }
    ExpectLog("Network exception");
    EXPECT_LT(Start("http://127.0.0.1:1", 1), 0.5);  // no server
    game.reset();
    EXPECT_LT(Start(""), 0.2);
}
