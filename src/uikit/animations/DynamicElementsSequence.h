#pragma once
#include "uikit/animations/DynamicElement.h"

namespace Modules::UiKit {

/// Plays several elements, each after its own delay, whenever its object is activated.
class DynamicElementsSequence final : public Engine::Component {
public:
    void RunSequence();
    void StopSequence();
    /// Collects all elements below it, including inactive ones, and clears their delays.
    void FindAllDynamicElements();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { StopSequence(); }

private:
    struct DynamicElementDelay {
        Engine::Ref<DynamicElement> animationTween;
        float delay = 0;
        int loops = 0;  // 0 and 1: once, -1: forever
        REFLECT_RECORD(DynamicElementDelay, animationTween, delay, loops)
    };

    bool playOnEnable = true;
    float commonDelay = 0;
    std::vector<DynamicElementDelay> dynamicElementDelays;

    REFLECT(DynamicElementsSequence, Engine::Component, playOnEnable, commonDelay, dynamicElementDelays)
};

}  // namespace Modules::UiKit
