#pragma once
#include "game/base/Game.h"
#include "game/base/IFirstRoom.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

class GameManager;

/// The main menu with its background, in a scene of its own: ./play --scene Menu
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
