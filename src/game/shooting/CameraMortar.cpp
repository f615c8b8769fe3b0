/*
 * Keeps the camera at a constant offset from a mortar's shot by adding the shot's movement of each
 * frame to the camera's position. The first update starts a short opening move instead, which
 * builds up that offset.
 */
#include "game/shooting/CameraMortar.h"

#include "engine/tween/Tweens.h"
#include "framework/log/CustomDebug.h"

namespace Mirovane {

// One event for all cameras of this type, so listeners can register without having an instance.
Event<>& CameraMortar::Finished() {
    static Event<> event;
    return event;
}

void CameraMortar::SetTarget(Transform* newTarget) {
    CameraMotionBase::SetTarget(newTarget);
    startPosition = GetTransform().Position();
    startRotation = GetTransform().Rotation();
    startTargetPosition = Target().Position();
}

void CameraMortar::OnUpdate() {
    const Vector3 position = Target().Position();
    if (!std::exchange(hasBegun, true)) {
        Tweens::Sequence().SetId(GetTransform()).Append(Tweens::AddMovement(this, {0, 3.1f, 6.5f}, 0.2f).SetEase(Ease::Linear));
    } else if (!isPaused) {
        GetTransform().SetPosition(GetTransform().Position() + position - lastTargetPosition);
    }
    // Also updated during a pause; otherwise the camera would jump by all the movement missed when
    // it resumes.
    lastTargetPosition = position;
}

void CameraMortar::OnFinish() {
    Tweens::Kill(GetTransform());
    Close(Target().Position() + Vector3(0, 12.2f, 26), Tweens::AddRotation(this, {10, 0, 0}, 1).SetEase(Ease::Linear));
}

void CameraMortar::OnClosed() {
    // Raised first, because the base destroys this component.
    Finished().Raise();
    CameraMotionBase::OnClosed();
}

void CameraMortar::LogOffsets() const {
    const Vector3 offset = GetTransform().Position() - Target().Position() - (startPosition - startTargetPosition);
    const Vector3 turn = EulerAngles(GetTransform().Rotation() * glm::inverse(startRotation));
    Modules::General::CustomDebug::Log(
        fmt::format("Offset ({}, {}, {}) Rotation ({}, {}, {})", offset.x, offset.y, offset.z, turn.x, turn.y, turn.z));
}

}  // namespace Mirovane
