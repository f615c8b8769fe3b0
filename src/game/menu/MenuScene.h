#pragma once
#include "game/base/Game.h"
#include "game/base/IFirstRoom.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

class GameManager;

/// The front page with the stage behind it, as a scene of its own: ./play --scene Menu.
class MenuScene final : public Component, public IFirstRoom {
public:
    void Enter() override;

private:
    void GameManager_OnGameStateWillChange(GameManager* manager, GameStateType next);

    Ref<SceneObject> stagePrefab;
    Ref<SceneObject> stage;
    REFLECT(MenuScene, Component, stagePrefab)
};

}  // namespace Mirovane
