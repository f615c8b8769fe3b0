/*
 * Sets up the builder camera's sky, its scrolling and its shaking. For shakes, an extra transform
 * is put between the camera and its parent, and the tweens move only the camera's local position
 * under it. Short shakes and punches are found again by their id, and the endless one by its
 * stored handle, which also blocks the short ones while it is set.
 */
#include "uikit/templates/builder/BuilderCameras.h"

#include "engine/tween/Tweens.h"
#include "uikit/templates/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

void BuilderCameraController::OnEnable() {
    CameraController::OnEnable();
    gradientBackground = Meta::IPark::Of(*this).ParkCamera().GetComponent<GradientBackground>();
    gradientBackground->GradientType = GradientType::Vertical;
    gradientBackground->Gradient = BuilderData::Instance().BuilderBackgroundGradient();
    gradientBackground->SetDirty();
}

void BuilderCameraScrollController::OnEnable() {
    CameraScrollController::OnEnable();
    isTouchingNow = false;
    ListenToTouches();
}

Vector3 BuilderCameraScrollController::WorldMove(const Vector2& viewportMove) const {
    Vector3 right = park->ParkCamera().GetTransform().Right();
    right.y = 0;
    right = Normalized(right);
    const Vector3 forward = glm::cross(right, Up);
    const float width = park->Scrolling().WidthSensitivity();
    // The y part is divided by the aspect because the viewport's height spans less of the world
    // than its width. With a width of 10 and an aspect of 2, a move of (0.5, 0.5) gives -5 along
    // right and -2.5 along forward.
    return (right * viewportMove.x + forward * (viewportMove.y / park->ParkCamera().Aspect())) * -width;
}

void CameraShakesContainer::OnWake() {
    cameraTransform = &GetTransform();
    shakesRoot = &SceneObject::Create("Shakes_root", cameraTransform->Parent())->GetTransform();
    shakesRoot->SetPositionAndRotation(cameraTransform->Position(), cameraTransform->Rotation());
    // The root already has the camera's pose, so the zero local pose that Prepare sets leaves the
    // camera where it was.
    cameraTransform->SetParent(shakesRoot);
    Prepare();
}

Transform* CameraShakesContainer::ShakesRoot() const {
    // There is no root until OnWake or SetShakesRoot has provided one.
    if (!shakesRoot) throw InvalidOperationError();
    return shakesRoot;
}

void CameraShakesContainer::Prepare() {
    // Stops the tweens that Shake and Punch tagged with this id. The endless shake is not tagged,
    // so it has to be ended through its handle.
    Tweens::Kill(this);
    cameraTransform->SetLocalPosition(Vector3(0));
    cameraTransform->SetLocalRotation({});
}

void CameraShakesContainer::Shake(float duration, const Vector3& strength, int vibrato, float randomness) {
    if (!infiniteShakeTween.IsEmpty()) return;
    // Starting from rest keeps the offset of an interrupted shake from being carried into the new
    // one.
    Prepare();
    Tweens::ShakePosition(cameraTransform, duration, {strength, vibrato, randomness}).SetId(this).SetClock(TweenClock::Unscaled);
}

void CameraShakesContainer::Punch(float duration, const Vector3& punch, int vibrato, float elasticity) {
    if (!infiniteShakeTween.IsEmpty()) return;
    Prepare();
    Tweens::PunchPosition(cameraTransform, duration, {punch, vibrato, elasticity}).SetId(this).SetClock(TweenClock::Unscaled);
}

void CameraShakesContainer::BeginInfiniteShake(float duration, const Vector3& strength, int vibrato, float randomness) {
    EndInfiniteShake();
    // A loop count of -1 repeats without end, so the duration is that of one round.
    infiniteShakeTween = Tweens::ShakePosition(cameraTransform, duration, {strength, vibrato, randomness}).SetClock(TweenClock::Unscaled).SetLoops(-1);
}

void CameraShakesContainer::EndInfiniteShake() {
    if (infiniteShakeTween.IsEmpty()) return;
    infiniteShakeTween.Kill();
    // Shake and Punch return early while the handle is set, so clearing it lets them work again.
    infiniteShakeTween = {};
    Prepare();
}

void CameraShakesContainer::StopAll() {
    EndInfiniteShake();
    // Needed for short shakes, since EndInfiniteShake returns before its own reset when no endless
    // shake runs.
    Prepare();
}

}  // namespace Modules::UiKit::Builder
