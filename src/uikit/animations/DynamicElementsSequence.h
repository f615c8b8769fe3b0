#pragma once
#include "uikit/animations/DynamicElement.h"

namespace Modules::UiKit {

/// Lets several elements come, each in its turn, whenever its object is switched on.
class DynamicElementsSequence final : public Engine::Component {
public:
    void RunSequence();
    void StopSequence();
    /// Takes every element below, inactive ones too, without delays of their own.
    void FindAllDynamicElements();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { StopSequence(); }

private:
    struct DynamicElementDelay {
        Engine::Ref<DynamicElement> animationTween;
        float delay = 0;
        int loops = 0;  // 0 and 1 play it once, -1 for ever
        REFLECT_RECORD(DynamicElementDelay, animationTween, delay, loops)
    };

    bool playOnEnable = true;
    float commonDelay = 0;
    std::vector<DynamicElementDelay> dynamicElementDelays;

    REFLECT(DynamicElementsSequence, Engine::Component, playOnEnable, commonDelay, dynamicElementDelays)
};

}  // namespace Modules::UiKit
