/*
 * Checks that a hasty second click on a button changes nothing compared with a single click.
 * Enter() starts a new game in an emptied data folder for each trial and leads it to a room, so
 * that trials differ only in the pause between the clicks. Buttons() finds the button again by its
 * index, and DescribeScreen() and EndAndReadSave() turn the outcome into text. The trial with
 * pause 0 has to come first, since it supplies the expected text.
 */
#include <fstream>

#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "game/gui/ScreenService.h"
#include "play/Play.h"
#include "uikit/UiManager.h"

using namespace Mirovane;

/// Double-clicks the buttons of the real game.
class ButtonsTest : public EngineTest {
protected:
    struct Room {
        const char* name;
        std::vector<const char*> path;  // buttons that lead there from the grinding screen
        const char* popup = nullptr;    // opened directly
    };

    std::unique_ptr<Play> Enter(const Room& room) {
        // This has to happen before Play is made, or the new game would start with what the
        // previous one saved.
        std::filesystem::remove_all(Folder() / "player");
        auto game = std::make_unique<Play>(Play::Options{.level = 8, .dataFolder = Folder() / "player"});
        game->WaitForGrinding();
        game->Run(1);
        for (const char* button : room.path) {
            EXPECT_TRUE(game->TapObject(button)) << button;
            game->Run(2);
        }
        if (room.popup) Modules::UiKit::UiManager::Instance()->Show(room.popup);
        game->Run(1);
        return game;
    }
    /// Everything that can be pressed, in the same order in every game.
    static std::vector<std::pair<std::string, Vector2>> Buttons() {
        std::vector<std::pair<std::string, Vector2>> buttons;
        // Names and positions are copied, so the list holds no pointers into a game that may end.
        for (const auto* button : Scene::FindComponents<Button>())
            if (const auto position = Play::TapPositionOf(button->Owner()); position && button->IsInteractable())
                buttons.emplace_back(button->Owner().Name(), *position);
        return buttons;
    }
    /// The state, screens, popups and buttons.
    static std::string DescribeScreen() {
        // Only names are listed, so a button that merely moves doesn't count as a change.
        std::string text = EnumName(Play::State());
        for (const auto* screen : Scene::FindComponents<ScreenBase>()) text += " " + screen->Owner().Name();
        for (const auto* popup : Scene::FindComponents<PopupBase>()) text += " " + popup->Owner().Name();
        for (const auto& [name, position] : Buttons()) text += " " + name;
        return text;
    }
    std::string EndAndReadSave(std::unique_ptr<Play> game) {
        // The game has to end before its file is read, so that anything it saves while closing is
        // included.
        game.reset();
        std::string text;
        std::ifstream file(Folder() / "player/preferences.txt");
        for (std::string line; std::getline(file, line);)
            if (line.find("first_launch") == std::string::npos) text += "\n" + line;
        return text;
    }
};

TEST_F(ButtonsTest, DoubleClickActsLikeSingleClick) {
    const char* const settings = "Gui_Screens_Grinding/MenuLeft/Settings";
    for (const Room& room : {Room{"grinding", {}},
                             {"settings", {settings}},
                             {"shop", {"Gui_Screens_Grinding/MenuRight/Shop"}},
                             {"no internet", {}, "NoInternet"}}) {
        // The comma operator keeps the temporary game alive until the buttons are counted, and it
        // ends with the statement.
        const size_t count = (Enter(room), Buttons().size());
        EXPECT_GT(count, 0u) << room.name;
        for (size_t i = 0; i < count; ++i) {
            std::string expected;
            bool opensScreen = false;
            for (const double pause : {0.0, 0.1, 0.3}) {
                if (pause > 0.2 && !opensScreen) continue;  // a separate click by then, unless a screen is opening
                auto game = Enter(room);
                const auto [name, position] = Buttons().at(i);
                const std::string before = DescribeScreen();
                game->Tap(position);
                game->Run(pause);
                // A pause of 0 stands for no second click at all.
                if (pause > 0) game->Tap(position);
                // The outcome is read 2.5 s after the first click whatever the pause, for example
                // 0.1 + 2.4.
                game->Run(2.5 - pause);
                const std::string after = DescribeScreen(), outcome = after + EndAndReadSave(std::move(game));
                // Whether a screen opens is known from the single click, and decides if the pause
                // of 0.3 s is tried.
                if (pause == 0) expected = outcome, opensScreen = after != before;
                EXPECT_EQ(outcome, expected) << room.name << ": " << name << ", second click after " << pause << " s";
            }
        }
    }
}
