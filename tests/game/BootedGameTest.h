#pragma once
#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "engine/resources/Resources.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/levels/LevelService.h"

/// The game, started from its normal start scene.
class BootedGameTest : public EngineTest {
protected:
    BootedGameTest() { Engine::Program::RunAtLoad(); }
    static void SetLevel(int number) { Modules::General::CustomPrefStore::SetInt("current_level", number); }
    /// Only loads the scene; the services haven't started yet.
    static void OpenScene() { Engine::Instantiate(Engine::Resources::Load<Engine::SceneObject>("Scenes/Start")); }
    /// Starts the services, which takes a few frames.
    void RunUntilStarted() {
        for (int i = 0; i < 10 && Manager().GameState() == Mirovane::GameStateType::None; ++i) RunFrames(1);
    }
    /// Runs until the first object is ready to be ground.
    void Boot() {
        OpenScene();
        RunUntilStarted();
        RunFrames(1);
        ASSERT_EQ(Manager().GameState(), Mirovane::GameStateType::Grinding);
    }
    /// One frame for the change, one for its effects.
    void Enter(Mirovane::GameStateType state) {
        Manager().RequestGameState(state);
        RunFrames(2);
    }

    static Mirovane::GameManager& Manager() { return *Mirovane::GameManager::Instance(); }
    static Hc::Services::ServicesHub& Hub() { return Hc::Services::ServicesHub::Instance(); }
    static Mirovane::LevelController* Level() { return Hub().LevelService().ActiveLevel(); }
};
