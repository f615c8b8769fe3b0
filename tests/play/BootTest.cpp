#include "engine/base/Program.h"
#include "engine/scene/Scene.h"
#include "play/Play.h"

using Mirovane::GameStateType;

class BootTest : public EngineTest {};

TEST_F(BootTest, ShowsLoaderThenFirstLevel) {
    std::optional<Play> game(std::in_place);
    game->StartFilmstrip(0.2);
    game->Step();
    EXPECT_TRUE(Play::Find("Loader/Splash"));
    ASSERT_TRUE(game->RunUntil([] { return !Play::Find("Loader/Splash"); }, 1));
    EXPECT_EQ(Play::State(), GameStateType::Grinding);
    EXPECT_TRUE(Play::Find("Gui_Screens_Grinding"));
    game->Run(1);
    game->SaveFilmstrip("boot");
    EXPECT_FALSE(Engine::Program::IsQuitting());
    game.reset();
    EXPECT_EQ(Engine::Scene::ObjectCount(), 0u);
}
