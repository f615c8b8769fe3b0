/*
 * Swings the trail around its object's up axis in each late update, so that it lies on the side
 * away from the camera.
 */
#include "game/grinding/GrindableTrailPositioner.h"

#include "game/GameManager.h"
#include "game/grinding/GrindableRoot.h"

namespace Mirovane {

void GrindableTrailPositioner::OnWake() {
    if (const auto* root = GetComponentInParent<GrindableRoot>(true)) grindableTransform = &root->GetTransform();
    const GameManager* manager = GameManager::InstanceIfExist();
    if (manager && manager->GameCamera()) cameraTransform = &manager->GameCamera()->GetTransform();
}

void GrindableTrailPositioner::OnLateUpdate() {
    if (!grindableTransform || !cameraTransform) return;
    const Vector3 position = grindableTransform->Position();
    const Vector3 up = grindableTransform->Up(), right = grindableTransform->Right();
    const auto angleOf = [&](const Vector3& direction) { return SignedAngle(right, ProjectOnPlane(direction, up), up); };

    const Vector3 offset = GetTransform().Position() - position;
    // Both angles are measured from the object's right axis around its up axis. With the camera at
    // 30 degrees and the trail at 90, turn is 30 + 180 - 90 = 120, which brings the trail to 210,
    // opposite the camera.
    const float turn = angleOf(cameraTransform->Position() - position) + 180 - angleOf(offset);
    GetTransform().SetPosition(position + AngleAxis(turn, up) * offset);
}

}  // namespace Mirovane
