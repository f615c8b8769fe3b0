#include <fstream>

#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "game/gui/ScreenService.h"
#include "play/Play.h"

using namespace Mirovane;

/// The buttons of the real game under an impatient finger.
class ButtonsTest : public EngineTest {
protected:
    struct Room {
        const char* name;
        std::vector<const char*> way;  // taps that lead there from the grinding screen
    };

    std::unique_ptr<Play> Enter(const Room& room) {
        std::filesystem::remove_all(Folder() / "player");
        auto game = std::make_unique<Play>(Play::Options{.level = 8, .dataFolder = Folder() / "player"});
        game->WaitForGrinding();
        game->Run(1);
        for (const char* button : room.way) {
            EXPECT_TRUE(game->TapObject(button)) << button;
            game->Run(2);
        }
        return game;
    }
    /// In the same order in every game.
    static std::vector<std::pair<std::string, Vector2>> Buttons() {
        std::vector<std::pair<std::string, Vector2>> buttons;
        for (const auto* button : Scene::FindComponents<Button>())
            if (const auto place = Play::PlaceOf(button->Owner()); place && button->IsInteractable())
                buttons.emplace_back(button->Owner().Name(), *place);
        return buttons;
    }
    /// What a player sees then, and what is there tomorrow.
    std::string Outcome(std::unique_ptr<Play> game) {
        std::string text = EnumName(Play::State());
        for (const auto* screen : Scene::FindComponents<ScreenBase>()) text += " " + screen->Owner().Name();
        for (const auto* popup : Scene::FindComponents<PopupBase>()) text += " " + popup->Owner().Name();
        game.reset();
        std::ifstream kept(Folder() / "player/preferences.txt");
        for (std::string line; std::getline(kept, line);)
            if (line.find("first_launch") == std::string::npos) text += "\n" + line;
        return text;
    }
};

TEST_F(ButtonsTest, ADoubleClickDoesWhatOneClickDoes) {
    const char* const settings = "Gui_Screens_Grinding/MenuLeft/Settings";
    for (const Room& room : {Room{"grinding", {}}, {"settings", {settings}}, {"shop", {"Gui_Screens_Grinding/MenuRight/Shop"}}}) {
        const size_t count = (Enter(room), Buttons().size());
        EXPECT_GT(count, 1u) << room.name;
        for (size_t i = 0; i < count; ++i) {
            std::string outcomes[2], name;
            for (const bool isDouble : {false, true}) {
                auto game = Enter(room);
                const auto [button, place] = Buttons().at(i);
                name = button;
                game->Tap(place);
                game->Run(0.1);
                if (isDouble) game->Tap(place);
                else game->Step(2);
                game->Run(2);
                outcomes[isDouble] = Outcome(std::move(game));
            }
            EXPECT_EQ(outcomes[0], outcomes[1]) << room.name << ": " << name;
        }
    }
}
