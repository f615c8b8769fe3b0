/*
 * Holds the shot that a camera motion follows, which can be set only once, and provides the shared
 * closing move.
 */
#include "game/shooting/CameraMotionBase.h"

#include "engine/tween/Tweens.h"

namespace Mirovane {

void CameraMotionBase::SetTarget(Transform* newTarget) {
    if (target) throw InvalidOperationError();
    target = newTarget;
}

Transform& CameraMotionBase::Target() const {
    if (!target) throw InvalidOperationError();
    return *target;
}

void CameraMotionBase::OnFinish() { throw NotImplementedError(); }

void CameraMotionBase::Close(const Vector3& position, const Tween& turn) {
    const float duration = 1;
    Tweens::Sequence().SetId(GetTransform()).SetClock(TweenClock::Late).Append(Tweens::Move(this, position, duration)).Join(turn);
    // Runs under this component's id, apart from the move itself, so that OnDestroy cancels the
    // pending OnClosed.
    Tweens::Sequence(this).Wait(duration).Then(&CameraMotionBase::OnClosed).SetClock(TweenClock::Late);
}

void CameraMotionBase::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
