#pragma once
#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "engine/resources/Resources.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/levels/LevelService.h"

/// The game as the program starts it, from its own start scene.
class BootedGameTest : public EngineTest {
protected:
    BootedGameTest() { Engine::Program::RunAtLoad(); }
    static void SetLevel(int number) { Modules::General::CustomPrefStore::SetInt("current_level", number); }
    /// The scene alone: the services have not begun yet.
    static void OpenScene() { Engine::Instantiate(Engine::Resources::Load<Engine::SceneObject>("Scenes/Start")); }
    /// The services ask here and there, which takes a few frames.
    void RunUntilStarted() {
        for (int i = 0; i < 10 && Manager().GameState() == Mirovane::GameStateType::None; ++i) RunFrames(1);
    }
    /// Up to the first thing to grind.
    void Boot() {
        OpenScene();
        RunUntilStarted();
        RunFrames(1);
        ASSERT_EQ(Manager().GameState(), Mirovane::GameStateType::Grinding);
    }
    /// One frame for the change, one for what it leaves behind.
    void Enter(Mirovane::GameStateType state) {
        Manager().RequestGameState(state);
        RunFrames(2);
    }

    static Mirovane::GameManager& Manager() { return *Mirovane::GameManager::Instance(); }
    static Hc::Services::ServicesHub& Hub() { return Hc::Services::ServicesHub::Instance(); }
    static Mirovane::LevelController* Level() { return Hub().LevelService().ActiveLevel(); }
};
