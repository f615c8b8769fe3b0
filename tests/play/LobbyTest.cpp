/*
 * Opens the menu, the lobby and the trophy scene directly and uses them as a player would, by
 * tapping objects found by their paths. What was bought or won is then checked by the visibility
 * of named objects and by the services. Preferences carry the progress between scenes and between
 * runs, so the tests set them to prepare a situation, and share one data folder to simulate a
 * restart.
 */
#include "engine/scene/Scene.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/fair/TrophyRoots.h"
#include "game/lobby/LobbyRoomService.h"
#include "game/lobby/LobbyUnlockService.h"
#include "play/Play.h"

using namespace Engine;
using namespace Mirovane;
using Modules::General::CustomPrefStore;

/// Scenes that aren't reachable in the game: ./play --scene NAME.
class LobbyPlayTest : public EngineTest {
protected:
    static ServicesHub& Hub() { return ServicesHub::Instance(); }
    // An object that doesn't exist and one that is hidden by itself or a parent both count as not
    // visible.
    static bool IsVisible(const char* name) {
        const SceneObject* object = Scene::Find(name);
        return object && object->IsActiveInHierarchy();
    }
    static bool IsOpen() { return IsVisible("Lobby_Room"); }
};

TEST_F(LobbyPlayTest, MenuStartsLevel) {
    Play game({.level = 15, .scene = "Scenes/Menu"});
    ASSERT_TRUE(game.RunUntil([] { return Play::Find("Gui_Screens_Menu"); }));
    game.Run(2);
    game.SavePicture("menu");
    EXPECT_TRUE(game.TapObject("Gui_Screens_Menu/Start"));
    EXPECT_TRUE(game.WaitForGrinding());
    game.Run(0.5);
    EXPECT_FALSE(Scene::Find("Menu_Stage"));
}

TEST_F(LobbyPlayTest, KeepsPurchasesAfterRestart) {
    const auto folder = Folder() / "save";
    std::filesystem::create_directories(folder);
    // An optional lets the first game end before the second one starts. Two must not overlap,
    // because creating a Play resets the statics that the other one uses.
    std::optional<Play> first(std::in_place, Play::Options{.scene = "Scenes/Lobby", .dataFolder = folder});
    Play& game = *first;
    // Play writes a starting level only into a folder that it has to create, and this one exists,
    // so the progress is set here.
    CustomPrefStore::SetInt("current_level", 5);
    CustomPrefStore::SetInt("money_amount", 5000);
    game.StartFilmstrip(0.7);
    ASSERT_TRUE(game.RunUntil(IsOpen, 12)) << "the flight doesn't end";
    game.SaveFilmstrip("lobby_flight");
    ASSERT_TRUE(game.RunUntil([] { return Play::Find("Gui_Screens_Menu_LobbyUnlockWelcomePanel"); }));
    game.Run(1);
    game.SavePicture("lobby_welcome");
    EXPECT_TRUE(game.TapObject("Gui_Screens_Menu_LobbyUnlockWelcomePanel/Panel/Buy"));
    game.Run(0.5);
    game.SavePicture("lobby_empty");
    // Read after the purchase in the welcome panel, so the sum below covers just the eight
    // purchases of the loop, 2850 in total.
    const int money = Hub().CurrencyService().GetMoney();
    game.StartFilmstrip(0.25);
    for (int i = 0; i < 8; ++i) {
        EXPECT_TRUE(game.TapObject("Lobby_Screen/Buy/Available")) << i;
        game.Run(1);
        EXPECT_TRUE(game.TapObject("Gui_Screens_Menu_LobbyUnlockedPanel/Panel/Ok")) << i;
        game.Run(i == 1 || i == 4 ? 2.5 : 0.75);
    }
    game.SaveFilmstrip("lobby_buying");
    EXPECT_EQ(money - Hub().CurrencyService().GetMoney(), 100 + 150 + 250 + 300 + 350 + 400 + 500 + 800);
    EXPECT_EQ(Hub().LobbyUnlockService().GetUnlockedItemIds().size(), 8u);
    EXPECT_TRUE(IsVisible("SofaGold") && IsVisible("Aquarium") && IsVisible("Wall11_star") && IsVisible("Lantern9_light"));
    EXPECT_FALSE(IsVisible("SofaBlue") || IsVisible("Crates") || IsVisible("Locked"));
    game.Run(3);
    game.SavePicture("lobby_full");
    EXPECT_TRUE(game.TapObject("Lobby_Screen/Start"));
    EXPECT_TRUE(game.WaitForGrinding());
    EXPECT_FALSE(IsOpen());

    // Ends the first game and leaves the folder in place, since Play deletes only a folder it
    // chose itself. The reference game must not be used after this.
    first.reset();
    Play second({.scene = "Scenes/Lobby", .dataFolder = folder});
    // The first visit gets twelve seconds for the flight; two are enough when the room opens
    // without it.
    ASSERT_TRUE(second.RunUntil(IsOpen, 2)) << "the flight shouldn't play every time";
    second.Run(1);
    EXPECT_TRUE(IsVisible("SofaGold") && IsVisible("Aquarium") && IsVisible("Wall11_star") && IsVisible("Jukebox"));
    EXPECT_FALSE(IsVisible("SofaBlue") || IsVisible("Crates") || IsVisible("Locked"));
}

TEST_F(LobbyPlayTest, TrophyFliesToItsShelf) {
    Play game({.level = 5, .scene = "Scenes/NewTrophy"});
    // The value 2 goes with the silver trophy that is looked up below.
    CustomPrefStore::SetInt("boss_diamond", 2);
    ASSERT_TRUE(game.RunUntil([] { return Play::Find("Gui_Screens_NewTrophy"); }));
    game.StartFilmstrip(0.2);
    game.Run(2);
    EXPECT_TRUE(game.TapObject("Gui_Screens_NewTrophy/Visual/Continue"));
    game.Run(1.4);
    const auto* trophy = Scene::Find("Awards_Boss_Diamond_Silver");
    ASSERT_TRUE(trophy);
    // Being at the right shelf takes two things: the shelf is the parent of the trophy's parent,
    // and the trophy has arrived at the origin of its place.
    EXPECT_EQ(trophy->GetTransform().Parent()->Parent()->Owner().Name(), "Boss_Diamond");
    EXPECT_LT(glm::length(trophy->GetTransform().LocalPosition()), 0.01f);
    game.Run(1);
    game.SaveFilmstrip("lobby_trophy");

    // The fair has its own shelf.
    CustomPrefStore::SetInt("boss_diamond_in_lobby", 2);
    EXPECT_TRUE(game.TapObject("Lobby_Screen/Start"));
    EXPECT_TRUE(game.WaitForGrinding());
    game.Run(1);
    EXPECT_TRUE(game.TapObject("Gui_Screens_Grinding/MenuRight/FunFair"));
    game.Run(2);
    // Looked up again, because the earlier pointer belongs to the lobby, which has been left.
    trophy = Scene::Find("Awards_Boss_Diamond_Silver");
    EXPECT_TRUE(trophy && trophy->IsActiveInHierarchy());
}
