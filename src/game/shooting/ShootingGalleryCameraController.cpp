/*
 * Moves the game camera through its shakes container, which is added if it doesn't exist yet.
 * Loading the cannon gives a punch forward, while the other events share one shake.
 */
#include "game/shooting/ShootingGalleryCameraController.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"

namespace Mirovane {

void ShootingGalleryCameraController::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    gameCamera = GameManager::Instance()->GameCamera();
}

void ShootingGalleryCameraController::OnEnable() {
    Listen(gameEventService->GrindEvents().GrindableLoadedInCannon, &ShootingGalleryCameraController::PunchForward);
    // Takes any arguments and ignores them, so that one handler fits events with different
    // parameters.
    const auto shake = [this](const auto&...) { Shake(); };
    ShootEvents& shoot = gameEventService->ShootEvents();
    Listen(gameEventService->BossEvents().TargetFallDownEnded, this, shake);
    Listen(shoot.CannonShot, this, shake);
    Listen(shoot.TargetDestroyed, this, shake);
    Listen(shoot.ShootFinished, this, shake);
}

void ShootingGalleryCameraController::Shake() { CameraExtension::GetOrAddShakesContainer(*gameCamera)->Shake(0.3f, Vector3(0.5f), 10, 90); }

void ShootingGalleryCameraController::PunchForward() {
    const Transform& camera = gameCamera->GetTransform();
    // The view direction without its height, converted to the camera's own space, so the punch
    // stays level even if the camera looks down. It isn't normalized: at a pitch of 60 degrees its
    // length is 0.5, which makes the punch weaker.
    const Vector3 forward = camera.InverseTransformDirection({camera.Forward().x, 0, camera.Forward().z});
    CameraExtension::GetOrAddShakesContainer(*gameCamera)->Punch(0.3f, forward, 1, 1);
}

}  // namespace Mirovane
