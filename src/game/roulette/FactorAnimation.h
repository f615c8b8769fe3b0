#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane::Roulette {

/// How long something moves, and in which way.
class CommonAnimation {
public:
    float duration = 0;
    Curve curve;
    float delay = 0;
    bool loop = false;
    LoopType loopType = LoopType::Restart;
    bool shouldUseUnscaledDeltaTime = false;

    virtual ~CommonAnimation() = default;
    virtual float Time() const { return duration + delay; }
    /// All but the loop.
    void SetupData(const CommonAnimation& animation) {
        duration = animation.duration;
        curve = animation.curve;
        delay = animation.delay;
        shouldUseUnscaledDeltaTime = animation.shouldUseUnscaledDeltaTime;
    }
    REFLECT_RECORD(CommonAnimation, duration, curve, delay, loop, loopType, shouldUseUnscaledDeltaTime)
};

/// The same for one number, there or back.
class FactorAnimation final : public CommonAnimation {
public:
    float beginValue = 0, endValue = 1;

    void SetDelay(float value) { delay = value; }
    void SetupData(const FactorAnimation& animation) {
        CommonAnimation::SetupData(animation);
        beginValue = animation.beginValue;
        endValue = animation.endValue;
    }
    /// It ends with the handler, and is found by it.
    template <class Handler>
    void Play(const Delegate<void(float)>& setter, Handler* handler, const Action& callback = {}, bool isReversed = false) const {
        Tween tween = Tweens::Value(handler, isReversed ? endValue : beginValue, isReversed ? beginValue : endValue, duration,
                                    [setter](float value) { setter(value); });
        tween.SetDelay(delay).SetEase(curve).SetId(handler).OnComplete([callback] { callback.Call(); });
        if (shouldUseUnscaledDeltaTime) tween.SetClock(TweenClock::Unscaled);
        if (loop) tween.SetLoops(-1, loopType);
    }
};

}  // namespace Mirovane::Roulette
