/*
 * Loops two endless tweens on one object, a pulse in size and a slow turn.
 */
#include "game/result/ResultScreenHighlightAnimation.h"

#include <fmt/format.h>

#include "engine/base/Random.h"
#include "game/ServicesHub.h"

namespace Mirovane {

void ResultScreenHighlightAnimation::OnWake() {
    const float halfPeriod = Random::Range(0.5f, 0.75f);
    Tweens::Sequence(this)
        .Append(Tweens::Scale(this, 1.2f, halfPeriod).SetEase(Ease::Linear))
        .Append(Tweens::Scale(this, 1, halfPeriod).SetEase(Ease::Linear))
        .SetLoops(-1);
    // In degrees per second, so one turn takes from 360 / 30 = 12 to 360 / 20 = 18 seconds.
    const float speed = Random::Range(20.0f, 30.0f);
    const float fullTurn = Random::Value() <= 0.5f ? -360.0f : 360.0f;
    Tweens::RotateBy(this, {0, 0, fullTurn}, 360 / speed, Space::Self).SetEase(Ease::Linear).SetId(this).SetLoops(-1);
}

}  // namespace Mirovane
