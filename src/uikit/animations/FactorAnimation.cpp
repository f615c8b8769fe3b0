/*
 * Holds the timing of a value animation and turns it into a running tween that hands each new
 * value to a setter. Play changes none of the settings, so one object can serve as a template for
 * many tweens.
 */
#include "uikit/animations/FactorAnimation.h"

namespace Modules::UiKit {

void CommonAnimation::SetupData(const CommonAnimation& other) {
    duration = other.duration;
    curve = other.curve;
    delay = other.delay;
    shouldUseUnscaledDeltaTime = other.shouldUseUnscaledDeltaTime;
}

void FactorAnimation::SetupData(const FactorAnimation& other) {
    CommonAnimation::SetupData(other);
    beginValue = other.beginValue;
    endValue = other.endValue;
}

Engine::Tween FactorAnimation::Play(Engine::Delegate<void(float)> setter, const Engine::TweenKey& id, const Engine::Action& callback,
                                    bool isReversed) const {
    // Only the ends are swapped, not the curve: with the values 0 and 1, a reversed run goes from
    // 1 to 0 but still follows the curve from its beginning.
    const float from = isReversed ? endValue : beginValue, to = isReversed ? beginValue : endValue;
    // With loop set the tween repeats forever, so it doesn't reach the callback by playing
    // through.
    return Engine::Tweens::Value(from, to, duration, std::move(setter))
        .SetDelay(delay)
        .SetEase(curve)
        .SetId(id)
        .SetClock(shouldUseUnscaledDeltaTime ? Engine::TweenClock::Unscaled : Engine::TweenClock::Scaled)
        .SetLoops(loop ? -1 : 1, loopType)
        .OnComplete(callback);
}

}  // namespace Modules::UiKit
