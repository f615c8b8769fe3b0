#include "game/camera/CameraShakesContainer.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/ua/UaService.h"

namespace Mirovane {

void CameraShakesContainer::OnWake() {
    uaService = &ServicesHub::Instance().UaService();
    cameraTransform = &GetTransform();
    shakesRoot = &SceneObject::Create("Shakes_root")->GetTransform();
    shakesRoot->SetPositionAndRotation(cameraTransform->Position(), cameraTransform->Rotation());
    cameraTransform->SetParent(shakesRoot);
    ResetCamera();
}

Transform* CameraShakesContainer::ShakesRoot() const {
    if (!shakesRoot) throw InvalidOperationError();
    return shakesRoot;
}

bool CameraShakesContainer::CanShake() const { return uaService->Camera().IsShakeEnabled() && infiniteShakeTween.IsEmpty(); }

void CameraShakesContainer::ResetCamera() {
    Tweens::Kill(this);
    cameraTransform->SetLocalPosition(Vector3(0));
    cameraTransform->SetLocalRotation({});
}

void CameraShakesContainer::Shake(float duration, const Vector3& strength, int vibrato, float randomness) {
    if (!CanShake()) return;
    ResetCamera();
    Tweens::ShakePosition(cameraTransform, duration, {strength, vibrato, randomness}).SetId(this).SetClock(TweenClock::Late);
}

void CameraShakesContainer::Punch(float duration, const Vector3& punch, int vibrato, float elasticity) {
    if (!CanShake()) return;
    ResetCamera();
    Tweens::PunchPosition(cameraTransform, duration, {punch, vibrato, elasticity}).SetId(this).SetClock(TweenClock::Late);
}

void CameraShakesContainer::BeginInfiniteShake(float duration, const Vector3& strength, int vibrato, float randomness) {
    EndInfiniteShake();
    // Around the middle, even when another shake has the camera elsewhere just now.
    infiniteShakeTween = Tweens::Shake(cameraTransform.Get(), Vector3(0), duration, {strength, vibrato, randomness}, &Transform::SetLocalPosition)
                             .SetClock(TweenClock::Late)
                             .SetLoops(-1);
}

void CameraShakesContainer::EndInfiniteShake() {
    if (infiniteShakeTween.IsEmpty()) return;
    infiniteShakeTween.Kill();
    infiniteShakeTween = {};
    ResetCamera();
}

void CameraShakesContainer::StopAll() {
    EndInfiniteShake();
    ResetCamera();
}

}  // namespace Mirovane
