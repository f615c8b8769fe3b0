/*
 * Moves the camera's shakes root to a room's anchor whenever the room is enabled, and shows a
 * backdrop fixed to that root. Derived classes supply both through Prepare, which has to run
 * before OnEnable uses them.
 */
#include "game/camera/RewardSceneCamera.h"

#include "engine/tween/Tweens.h"
#include "game/GameManager.h"
#include "game/camera/CameraShakesContainer.h"

namespace Mirovane {

void RewardSceneCamera::Prepare(Transform* anchor, SceneObject* background, const Vector3& backgroundPosition) {
    cameraAnchor = anchor;
    cameraTransform = CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->ShakesRoot();
    cameraBackground = background;
    Transform& transform = background->GetTransform();
    transform.SetParent(cameraTransform, false);
    // The identity rotation, with w first, so the backdrop faces as the root does.
    transform.SetLocalRotation(Quaternion(1, 0, 0, 0));
    transform.SetLocalPosition(backgroundPosition);
}

void RewardSceneCamera::OnEnable() {
    // A tween still running on the root would pull the camera away from the anchor.
    Tweens::Kill(cameraTransform);
    cameraTransform->SetPositionAndRotation(cameraAnchor->Position(), cameraAnchor->Rotation());
    cameraBackground->SetActive(true);
}

void RewardSceneCamera::OnDisable() {
    // On shutdown the backdrop may be gone before the room.
    if (cameraBackground) cameraBackground->SetActive(false);
}

void RewardSceneCamera::OnDestroy() {
    if (cameraBackground) Destroy(cameraBackground.Get());
}

}  // namespace Mirovane
