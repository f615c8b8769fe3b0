/*
 * Ends the game at three moments after a level is won, and checks that the restarted game has the
 * same progress as one that was played on normally. Open() starts each game with the same data
 * folder, which carries the progress over. The uninterrupted game at the start supplies the
 * expected numbers, and a second restart shows that the reward isn't given again.
 */
#include <unistd.h>

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/PlayerDataService.h"
#include "game/levels/LevelService.h"
#include "play/Play.h"

using namespace Hc::Services;

/// Closes the game at different times, and continues it.
class ClosedGameTest : public EngineTest {
protected:
    /// Level, tickets, stars, hammers and keys.
    static std::vector<int> Progress() {
        ServicesHub& hub = ServicesHub::Instance();
        ICurrencyService& currency = hub.CurrencyService();
        return {hub.PlayerDataService().CurrentLevel(), currency.GetMoney(), currency.GetStars(), currency.GetHammers(),
                currency.GetKeys()};
    }
    void Open() {
        game.reset();
        game.emplace(Play::Options{.dataFolder = folder});
        game->WaitForGrinding();
    }
    ~ClosedGameTest() override {
        // Members are destroyed after this body, so the game has to end here, before its folder is
        // deleted.
        game.reset();
        std::filesystem::remove_all(folder);
    }

    // The process id keeps test processes that run at the same time apart.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("mirovane_closed_{}", ::getpid());
    std::optional<Play> game;
};

TEST_F(ClosedGameTest, GivesLevelRewardsOnce) {
    Open();
    game->PlayLevel();
    game->NextLevel();
    const std::vector<int> expected = Progress();
    // Without a new level and some tickets, the comparisons below would prove nothing.
    ASSERT_EQ(expected[0], 2);
    ASSERT_GT(expected[1], 0);

    const char* const noThanks = "Gui_Screens_Result/Buttons/GetTicketsVideo/NoThanks";
    // The functions use the fixture's game member, so each acts on the game that runs when it is
    // called.
    const std::vector<std::pair<const char*, std::function<void()>>> cases{
        {"after the last target has broken", [] {}},
        {"before the tickets are counted", [&] { game->RunUntil([&] { return Play::Find(noThanks); }); }},
        {"after the tickets are counted", [&] {
             game->RunUntil([&] { return game->TapObject(noThanks); });
             game->Run(1);
         }}};
    for (const auto& [name, wait] : cases) {
        SCOPED_TRACE(name);
        game.reset();
        std::filesystem::remove_all(folder);
        Open();
        game->GrindTo(46);
        game->Shoot();
        wait();
        Open();
        EXPECT_EQ(Progress(), expected);
        Open();
        EXPECT_EQ(Progress(), expected) << "after another restart";
    }
}
