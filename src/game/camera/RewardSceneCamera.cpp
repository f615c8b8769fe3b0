#include "game/camera/RewardSceneCamera.h"

#include "engine/tween/Tweens.h"
#include "game/GameManager.h"
#include "game/camera/CameraShakesContainer.h"

namespace Mirovane {

void RewardSceneCamera::Prepare(Transform* anchor, SceneObject* background, const Vector3& backgroundPosition) {
    cameraAnchor = anchor;
    cameraTransform = CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->ShakesRoot();
    cameraBackground = background;
    Transform& place = background->GetTransform();
    place.SetParent(cameraTransform, false);
    place.SetLocalRotation(Quaternion(1, 0, 0, 0));
    place.SetLocalPosition(backgroundPosition);
}

void RewardSceneCamera::OnEnable() {
    Tweens::Kill(cameraTransform);
    cameraTransform->SetPositionAndRotation(cameraAnchor->Position(), cameraAnchor->Rotation());
    cameraBackground->SetActive(true);
}

void RewardSceneCamera::OnDisable() {
    if (cameraBackground) cameraBackground->SetActive(false);
}

void RewardSceneCamera::OnDestroy() {
    if (cameraBackground) Destroy(cameraBackground.Get());
}

}  // namespace Mirovane
