/*
 * Shows the main menu in front of a background stage, which lasts until the game state changes.
 */
#include "game/menu/MenuScene.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

void MenuScene::Enter() {
    GameManager& manager = *GameManager::Instance();
    stage = Instantiate(stagePrefab.Get(), manager.GameRoot());
    // The stage prefab must have a child named CameraAnchor. Its pose is copied once, so the
    // camera does not depend on the stage afterwards.
    const Transform& anchor = *stage->GetTransform().Find("CameraAnchor");
    Transform* camera = CameraExtension::GetOrAddShakesContainer(*manager.GameCamera())->ShakesRoot();
    camera->SetPositionAndRotation(anchor.Position(), anchor.Rotation());
    ServicesHub::Instance().ScreenService().ShowScreen(ScreenType::Menu);
    Listen(GameManager::OnGameStateWillChange(), &MenuScene::GameManager_OnGameStateWillChange);
}

void MenuScene::GameManager_OnGameStateWillChange(GameManager*, GameStateType) { Destroy(stage); }

}  // namespace Mirovane
