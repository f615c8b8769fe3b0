/*
 * Hangs the camera's shake root on the flying transform when a flight starts, and detaches it when
 * this object is disabled. OnWake fetches the root once for both handlers.
 */
#include "game/lobby/LobbyFunFairCameraController.h"

#include "engine/tween/Tweens.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/camera/CameraShakesContainer.h"

namespace Mirovane::Lobby {

void LobbyFunFairCameraController::OnWake() {
    cameraTransform = CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->ShakesRoot();
}

void LobbyFunFairCameraController::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().FunFairCameraFlyStarted,
           &LobbyFunFairCameraController::LobbyEvents_OnFunFairCameraFlyStarted);
}

void LobbyFunFairCameraController::LobbyEvents_OnFunFairCameraFlyStarted(Transform* flyTransform) {
    // Older tweens would pull the root away from the flight; the resets below then leave all
    // movement to the parent.
    Tweens::Kill(cameraTransform);
    cameraTransform->SetParent(flyTransform, false);
    cameraTransform->SetLocalPosition(Vector3(0));
    cameraTransform->SetLocalRotation(Quaternion(1, 0, 0, 0));
    cameraTransform->SetLocalScale(1);
}

/// Otherwise the game would have no camera while this is inactive.
void LobbyFunFairCameraController::OnDisable() {
    // A root that has already been moved elsewhere is left alone; one still below this object
    // would go inactive with it.
    if (cameraTransform && cameraTransform->IsChildOf(&GetTransform())) cameraTransform->SetParent(nullptr);
}

}  // namespace Mirovane::Lobby
