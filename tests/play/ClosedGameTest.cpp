#include <unistd.h>

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/PlayerDataService.h"
#include "game/levels/LevelService.h"
#include "play/Play.h"

using namespace Hc::Services;

/// A player who closes the game at some moment and comes back.
class ClosedGameTest : public EngineTest {
protected:
    /// Level, tickets, stars, hammers and keys.
    static std::vector<int> Owned() {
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
        game.reset();
        std::filesystem::remove_all(folder);
    }

    std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("mirovane_closed_{}", ::getpid());
    std::optional<Play> game;
};

TEST_F(ClosedGameTest, ALevelThatGaveItsRewardsIsDoneAndGivesThemOnce) {
    Open();
    game->PlayLevel();
    game->GoOn();
    const std::vector<int> wanted = Owned();
    ASSERT_EQ(wanted[0], 2);
    ASSERT_GT(wanted[1], 0);

    const char* const noThanks = "Gui_Screens_Result/Buttons/GetTicketsVideo/NoThanks";
    const std::vector<std::pair<const char*, std::function<void()>>> moments{
        {"as the last target has broken", [] {}},
        {"before the tickets are counted", [&] { game->RunUntil([&] { return Play::Find(noThanks); }); }},
        {"after it", [&] {
             game->RunUntil([&] { return game->TapObject(noThanks); });
             game->Run(1);
         }}};
    for (const auto& [name, wait] : moments) {
        SCOPED_TRACE(name);
        game.reset();
        std::filesystem::remove_all(folder);
        Open();
        game->GrindTo(46);
        game->Shoot();
        wait();
        Open();
        EXPECT_EQ(Owned(), wanted);
        Open();
        EXPECT_EQ(Owned(), wanted) << "the second time";
    }
}
