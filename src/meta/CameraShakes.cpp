/*
 * Runs camera shakes as tweens on the camera's local position, below a root that carries its world
 * pose. A single shake or punch has the component as its id, so that the next one can stop it. The
 * endless shake is kept as a handle instead, and while it exists CanShake by default turns the
 * others away. CreateShakesRoot has to run before ShakesRoot is called.
 */
#include "meta/CameraShakes.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void CameraShakes::CreateShakesRoot(Transform* parent) {
    Transform& camera = GetTransform();
    shakesRoot = &SceneObject::Create("Shakes_root", parent)->GetTransform();
    shakesRoot->SetPositionAndRotation(camera.Position(), camera.Rotation());
    camera.SetParent(shakesRoot);
    // The root has taken over the pose, so zeroing the local one leaves the view where it was.
    ResetCamera();
}

Transform* CameraShakes::ShakesRoot() const {
    if (!shakesRoot) throw InvalidOperationError();
    return shakesRoot;
}

void CameraShakes::ResetCamera() {
    Tweens::Kill(this);
    GetTransform().SetLocalPosition(Vector3(0));
    GetTransform().SetLocalRotation({});
}

void CameraShakes::Shake(float duration, const Vector3& strength, int vibrato, float randomness) {
    if (!CanShake()) return;
    ResetCamera();
    Tweens::ShakePosition(GetTransform(), duration, {strength, vibrato, randomness}).SetId(this).SetClock(clock);
}

void CameraShakes::Punch(float duration, const Vector3& punch, int vibrato, float elasticity) {
    if (!CanShake()) return;
    ResetCamera();
    Tweens::PunchPosition(GetTransform(), duration, {punch, vibrato, elasticity}).SetId(this).SetClock(clock);
}

void CameraShakes::BeginInfiniteShake(float duration, const Vector3& strength, int vibrato, float randomness) {
    EndInfiniteShake();
    // Relative to the centre, even if another shake is currently moving the camera.
    infiniteShakeTween = Tweens::Shake(&GetTransform(), Vector3(0), duration, {strength, vibrato, randomness}, &Transform::SetLocalPosition)
                             .SetClock(clock)
                             .SetLoops(-1);
}

void CameraShakes::EndInfiniteShake() {
    if (infiniteShakeTween.IsEmpty()) return;
    infiniteShakeTween.Kill();
    infiniteShakeTween = {};
    ResetCamera();
}

void CameraShakes::StopAll() {
    EndInfiniteShake();
    // EndInfiniteShake returns early if there is no endless shake, so a single one is stopped
    // here.
    ResetCamera();
}

}  // namespace Modules::Meta
