#include "game/lobby/FloatingAnimation.h"

#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"

namespace Mirovane::Lobby {

/// Starts after the frame's updates, so that the caller can still place the new object.
void FloatingAnimation::OnWake() { Tweens::Sequence(this).Then(&FloatingAnimation::Float); }
void FloatingAnimation::OnDestroy() { Tweens::Kill(this); }

void FloatingAnimation::Float() {
    static constexpr float Speed = 0.3f;  // units per second
    const float angle = Random::Range(0.0f, 2 * glm::pi<float>()), distance = Random::Range(0.6f, 0.8f);
    const Vector3 start = GetTransform().LocalPosition();
    const Vector3 away = start + Vector3(std::cos(angle), std::sin(angle), 0) * distance;
    Tweens::Sequence(this)
        .Append(Tweens::MoveLocal(this, away, distance / Speed).SetEase(Ease::Linear))
        .Append(Tweens::MoveLocal(this, start, distance / Speed).SetEase(Ease::Linear))
        .Then(&FloatingAnimation::Float);
}

}  // namespace Mirovane::Lobby
