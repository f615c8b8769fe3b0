#pragma once
#include "engine/tween/Tweens.h"

namespace Modules::UiKit {

/// How a value is animated: settings for use in templates.
class CommonAnimation {
public:
    virtual ~CommonAnimation() = default;
    virtual float Time() const { return duration + delay; }
    /// Copies everything except the loop settings.
    void SetupData(const CommonAnimation& other);

    float duration = 0;
    Engine::Curve curve = Engine::Curve::Linear(0, 0, 1, 1);
    float delay = 0;
    bool loop = false;
    Engine::LoopType loopType = Engine::LoopType::Restart;
    bool shouldUseUnscaledDeltaTime = false;

    REFLECT_RECORD(CommonAnimation, duration, curve, delay, loop, loopType, shouldUseUnscaledDeltaTime)
};

/// The same with start and end values.
class FactorAnimation : public CommonAnimation {
public:
    void SetDelay(float value) { delay = value; }
    void SetupData(const FactorAnimation& other);
    Engine::Tween Play(Engine::Delegate<void(float)> setter, const Engine::TweenKey& id, const Engine::Action& callback = {},
                       bool isReversed = false) const;

    float beginValue = 0;
    float endValue = 1;

    REFLECT(FactorAnimation, CommonAnimation, beginValue, endValue)
};

}  // namespace Modules::UiKit
