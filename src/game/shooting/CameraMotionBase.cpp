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

void CameraMotionBase::Watch(const Vector3& position) {
    constexpr float Distance = 17, Height = 3.5f, Duration = 0.4f;
    isWatching = true;
    SetEnabled(false);
    Tweens::Kill(GetTransform());
    Vector3 back = GetTransform().Position() - position;
    back.y = 0;
    const Vector3 cameraPosition = position + glm::normalize(back) * Distance + Up * Height;
    Tweens::Sequence()
        .SetId(GetTransform())
        .Append(Tweens::Move(this, cameraPosition, Duration).SetEase(Ease::OutCubic))
        .Join(Tweens::Rotate(this, LookRotation(position - cameraPosition), Duration).SetEase(Ease::OutCubic));
}

void CameraMotionBase::OnFinish() { throw NotImplementedError(); }

void CameraMotionBase::Close(const Vector3& position, const Tween& turn) {
    const float duration = 1;
    Tweens::Sequence().SetId(GetTransform()).SetClock(TweenClock::Late).Append(Tweens::Move(this, position, duration)).Join(turn);
    Tweens::Sequence(this).Wait(duration).Then(&CameraMotionBase::OnClosed).SetClock(TweenClock::Late);
}

void CameraMotionBase::OnDestroy() { Tweens::Kill(this); }

}  // namespace Mirovane
