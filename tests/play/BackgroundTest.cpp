#include "engine/base/Program.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/store/Files.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/roulette/RouletteService.h"
#include "platform/desktop/NotificationCenter.h"
#include "play/Play.h"

using namespace Engine;
using Ostrakit::NotificationCenter;
using testing::ElementsAre;

/// Minimising the window must save everything, since the player may never return.
class BackgroundTest : public EngineTest {
protected:
    static std::string Read(const char* name) { return Files::ReadText(Program::DataFolder() / name).value_or(""); }
    /// The session events that were written to the analytics file.
    static std::vector<std::string> Sessions() {
        std::vector<std::string> names;
        for (const std::string& line : Split(Read("events.jsonl"), '\n'))
            for (const char* name : {"session_start", "session_finish"})
                if (line.find(name) != std::string::npos) names.push_back(name);
        return names;
    }
};

TEST_F(BackgroundTest, MinimisingSavesAndSchedulesReminders) {
    const auto folder = Folder() / "save";
    std::optional<Play> game(std::in_place, Play::Options{.dataFolder = folder});
    ASSERT_TRUE(game->WaitForGrinding());
    game->Grind(0.5f);
    auto& currency = Hc::Services::ServicesHub::Instance().CurrencyService();
    const int money = currency.GetMoney() + 123;
    currency.EarnMoney(123);

    for (size_t round = 1; round <= 2; ++round) {
        Program::SetMinimised(true);
        EXPECT_EQ(Sessions().size(), 2 * round) << "must be written before the game is paused";
        EXPECT_GE(NotificationCenter::Scheduled().size(), 8u);
        EXPECT_THAT(Read("notifications.json"), testing::HasSubstr("fireTime"));
        EXPECT_THAT(Read("preferences.txt"), testing::HasSubstr(std::to_string(money)));
        Program::SetMinimised(false);
        game->Run(1);
        EXPECT_TRUE(NotificationCenter::Scheduled().empty());
        EXPECT_EQ(Read("notifications.json").find("fireTime"), std::string::npos);
    }
    EXPECT_EQ(Play::State(), Mirovane::GameStateType::Grinding);
    game->PlayLevel();
    game.reset();
    Program::SetDataFolder(folder);
    EXPECT_THAT(Sessions(),
                ElementsAre("session_start", "session_finish", "session_start", "session_finish", "session_start", "session_finish"));
}

TEST_F(BackgroundTest, WheelIsMarkedAfterReminderOfFreeSpin) {
    Play game({.level = 9});
    ASSERT_TRUE(game.WaitForGrinding());
    Hc::Services::ServicesHub::Instance().RouletteService().SetFreeSpinUnavailable();
    Mirovane::GameManager::Instance()->RequestGameState(Mirovane::GameStateType::Reset);
    game.Run(1);
    EXPECT_FALSE(Play::Find("MenuRight/Roulette/Mark"));
    Program::SetMinimised(true);
    Time::SkipWallClock(TimeSpan::FromSeconds(13 * 3600));
    Program::SetMinimised(false);
    game.Run(0.1);
    EXPECT_TRUE(Play::Find("MenuRight/Roulette/Mark"));
}
