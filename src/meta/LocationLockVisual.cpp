/*
 * Switches a location between its locked look and its open look, either at once or after an
 * animated flight of the icon. The tweens carry this component as their id, so a switch can first
 * kill whatever an earlier one left running. The pose saved on waking is the reference for the
 * hover and for the flight back, so waking has to come first.
 */
#include "meta/LocationLockVisual.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void LocationLockVisual::OnWake() {
    savedPosition = buildingIconTransform->LocalPosition();
    savedRotation = buildingIconTransform->LocalRotation();
    savedScale = buildingIconTransform->LocalScale();
}

void LocationLockVisual::OnDestroy() { Tweens::Kill(this); }

void LocationLockVisual::SetTerrainActive(bool isActive) {
    if (terrainRoot) terrainRoot->SetActive(isActive);
}

void LocationLockVisual::SetStaticRootsActive(bool isActive) {
    for (const Ref<SceneObject>& root : earthStaticRoots) root->SetActive(isActive);
}

void LocationLockVisual::SetLockedImmediately(bool isLocked) {
    Tweens::Kill(this);
    SetTerrainActive(isLocked);
    SetStaticRootsActive(!isLocked);
    Transform& icon = *buildingIconTransform;
    icon.Owner().SetActive(isLocked);
    // A killed flight can leave the icon anywhere and partly shrunk, so the whole saved pose is
    // put back.
    icon.SetLocalPosition(savedPosition);
    icon.SetLocalRotation(savedRotation);
    icon.SetLocalScale(savedScale);
    if (!isLocked) return;
    // Hovers without end: from a saved height of 2 the icon rises to 3 in one second and sinks
    // back in the next, so the loop restarts without a jump.
    Tweens::Sequence()
        .SetId(this)
        .Append(Tweens::MoveLocal(icon, Axis::Y, savedPosition.y + 1, 1))
        .Append(Tweens::MoveLocal(icon, Axis::Y, savedPosition.y, 1))
        .SetLoops(-1);
}

TweenSequence LocationLockVisual::UnlockAnimated() {
    static constexpr float Distance = 7, Duration = 0.4f;
    Tweens::Kill(this);
    const Transform& camera = IPark::Of(*this).CameraRoot();
    Transform& icon = *buildingIconTransform;
    // Joined tweens run alongside the one appended before them, so the flight takes 0.4 s out and
    // 0.4 s back, and FinishUnlock follows after 0.8 s. The camera's pose is read once here, so
    // the target doesn't follow later camera moves.
    return Tweens::Sequence()
        .SetId(this)
        .Append(Tweens::Move(icon, camera.Position() + camera.Forward() * Distance, Duration).SetEase(Ease::OutCubic))
        .Join(Tweens::Rotate(icon, camera.Rotation(), Duration).SetEase(Ease::OutCubic))
        .Append(Tweens::MoveLocal(icon, savedPosition, Duration).SetEase(Ease::InCubic))
        .Join(Tweens::RotateLocal(icon, savedRotation, Duration).SetEase(Ease::InCubic))
        .Join(Tweens::Scale(icon, 0, Duration))
        .Then(this, &LocationLockVisual::FinishUnlock);
}

void LocationLockVisual::FinishUnlock() {
    SetTerrainActive(false);
    SetStaticRootsActive(true);
    buildingIconTransform->Owner().SetActive(false);
    Destroy(IPark::Of(*this).InstantiateLocationUnlockVfx(&GetTransform()), 3);
}

}  // namespace Modules::Meta
