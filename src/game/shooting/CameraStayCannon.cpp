/*
 * Shifts and turns the camera once beside the cannon, then leaves it there until the closing move
 * brings it to the shot.
 */
#include "game/shooting/CameraStayCannon.h"

#include "engine/tween/Tweens.h"

namespace Mirovane {

void CameraStayCannon::OnUpdate() {
    Target();  // throws if the shot is gone
    // The offsets are relative, so starting them twice would add them twice.
    if (std::exchange(hasBegun, true)) return;
    Tweens::Sequence()
        .SetId(GetTransform())
        .SetClock(TweenClock::Late)
        .Append(Tweens::AddMovement(this, {3.7f, 2.4f, 0}, 0.2f).SetEase(Ease::Linear))
        .Join(Tweens::AddRotation(this, {0, 10, 0}, 0.2f).SetEase(Ease::Linear));
}

void CameraStayCannon::OnFinish() {
    Close(Target().Position() + Vector3(0, 3, 15), Tweens::Rotate(this, Target().EulerAngles(), 1).SetEase(Ease::Linear));
}

}  // namespace Mirovane
