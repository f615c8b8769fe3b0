#include "game/screens/BareLevel.h"
#include "play/Play.h"

class BootTest : public EngineTest {};

TEST_F(BootTest, TheGameComesUpWithTheFirstLevelAndItsScreen) {
    Play game({.scene = "Scenes/Game"});
    WriteMissingLevel([this](const std::string& file, const char* text) { WriteContent(file, text); });
    game.Step(2);
    game.SavePicture("boot");
    ASSERT_TRUE(game.RunUntil([] { return Engine::Scene::Find("Gui_Screens_Grinding") != nullptr; }, 5));
    game.Run(1);
    game.SavePicture("boot_grinding");
}
