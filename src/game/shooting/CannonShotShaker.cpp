/*
 * Inserts a node between an object and its children, and tilts that node to make the children
 * tremble. Create moves only the children present at that time, so they have to be attached before
 * it runs.
 */
#include "game/shooting/CannonShotShaker.h"

#include "engine/base/Random.h"
#include "game/DataHub.h"
#include "game/shooting/ShootingGalleryData.h"

namespace Mirovane {

CannonShotShaker* CannonShotShaker::Create(Transform& target) {
    // Listed before the root is created, so that the root is not asked to become its own child.
    const std::vector<Transform*> children = target.Children();
    SceneObject* root = SceneObject::Create(target.Owner().Name() + "_shake_root", &target);
    for (Transform* child : children) child->SetParent(&root->GetTransform());
    return root->AddComponent<CannonShotShaker>();
}

Tween CannonShotShaker::Shake() {
    // Also resets the rotation, so that the rolls of successive shakes do not add up.
    Stop();
    const auto* data = Data::DataHub::Instance().ShootingGallery();
    const float limit = data->ShotShakeAttackAngleLimit();
    const Quaternion start = GetTransform().LocalRotation();
    // Turns the axis of the tilt, so that each shake swings in a random direction.
    const Quaternion roll = AngleAxis(Random::Range(-180.0f, 180.0f), Forward);
    const Tweens::ShakeOptions options{.strength = {1, 1, 0}, .vibrato = data->ShotShakeVibrato(), .randomness = 0};
    return Tweens::Shake(
               this, Vector3(0), data->ShotShakeDuration(), options,
               [=, this](const Vector3& angles) { GetTransform().SetLocalRotation(start * roll * AngleAxis(angles.x * limit, Right)); })
        .SetId(this);
}

void CannonShotShaker::Stop() {
    Tweens::Kill(this);
    GetTransform().SetLocalRotation(Quaternion());
}

}  // namespace Mirovane
