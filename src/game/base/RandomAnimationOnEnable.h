#pragma once
#include "engine/animation/Animator.h"

namespace Hc::HelperClasses {

/// Gives its animator a random number to choose a state by, each time it is enabled.
class RandomAnimationOnEnable final : public Engine::Component {
protected:
    void OnWake() override { targetAnimator = GetComponent<Engine::Animator>(); }
    void OnEnable() override;

private:
    int statesCount = 0;
    Engine::Ref<Engine::Animator> targetAnimator;

    REFLECT(RandomAnimationOnEnable, Engine::Component, statesCount)
};

}  // namespace Hc::HelperClasses
