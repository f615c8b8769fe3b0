/*
 * Plays level 3 through to the strength tester, then checks that its three hits finish in order
 * and that a prize survives if the player closes the room or the game is killed during a hit. The
 * fixture's helper skips the rooms before it. From there the tests tap buttons by path and compare
 * the Wealth from before the first hit with the Wealth afterwards.
 */
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "play/KilledGame.h"

using namespace Engine;
using namespace Mirovane;

class PowerMeterPlayTest : public EngineTest {
protected:
    /// Plays the level, and skips the rooms before the strength tester.
    static void GoToStrengthTester(Play& game) {
        game.PlayLevel();
        // Gives up after 240 rounds of a quarter second, one minute of game time. The room is
        // looked up before each tap, so no exit is tapped once it is there.
        for (int i = 0; i < 240 && !Play::Find("Gui_Screens_PowerMeter"); ++i) {
            game.TapExit();
            game.Run(0.25);
        }
        ASSERT_TRUE(Play::Find("Gui_Screens_PowerMeter")) << "There is no strength tester after this level";
    }
};

TEST_F(PowerMeterPlayTest, OneFreeAndTwoVideoHitsLeadToNextLevel) {
    Play game({.level = 3, .frame = 1.0 / 30});
    GoToStrengthTester(game);
    std::vector<int> finishedHits;
    ServicesHub::Instance().GameEventService().PowerMeterEvents().OnHitFinish.Add([&](int hits) { finishedHits.push_back(hits); });
    for (int i = 0; i < 400 && Play::State() != GameStateType::Grinding; ++i) {
        for (const char* button :
             {"Gui_Screens_PowerMeter/FreeHit", "Gui_Screens_PowerMeter/SuperHit/Button", "Gui_Screens_PowerMeter/MegaHit/Button",
              "AdCard/Card/Clock", "Gui_Common_NewItemUnlockPanel/Close/CloseButton", "Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet",
              "Gui_Screens_Shop/Close"})
            game.TapObject(button);
        game.Run(0.25);
        // Closing waits for the third finished hit, or it could cut the series short.
        if (finishedHits.size() == 3) game.TapObject("Gui_Screens_PowerMeter/Close");
    }
    EXPECT_THAT(finishedHits, testing::ElementsAre(1, 2, 3));
    EXPECT_TRUE(game.WaitForGrinding());
    EXPECT_EQ(ServicesHub::Instance().PlayerDataService().CurrentLevel(), 4);
}

TEST_F(PowerMeterPlayTest, KeepsPrizeIfPlayerLeavesDuringHit) {
    Play game({.level = 3, .frame = 1.0 / 30});
    GoToStrengthTester(game);
    const Wealth before = Wealth::Now();
    ASSERT_TRUE(game.TapObject("Gui_Screens_PowerMeter/FreeHit"));
    game.Run(0.5);
    EXPECT_TRUE(game.TapObject("Gui_Screens_PowerMeter/Close"));
    EXPECT_TRUE(game.RunUntil([&] { return game.TapExit(), Play::State() == GameStateType::Grinding; }));
    EXPECT_EQ(Wealth::Now().items, before.items + 1);
}

TEST_F(PowerMeterPlayTest, KeepsPrizeIfKilledDuringHit) {
    std::optional<Play> game(std::in_place, Play::Options{.level = 3, .frame = 1.0 / 30});
    GoToStrengthTester(*game);
    KilledGame killed;
    const Wealth before = Wealth::Now();
    ASSERT_TRUE(game->TapObject("Gui_Screens_PowerMeter/FreeHit"));
    killed.Watch(*game, 5);
    const Wealth after = Wealth::Now();
    EXPECT_EQ(after.items, before.items + 1);
    game.reset();
    // The same wealth is passed twice, so the state without the prize isn't accepted.
    killed.ExpectOneOf(after, after);
}
