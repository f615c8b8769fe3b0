#pragma once
#include "engine/animation/Animator.h"

namespace Hc::HelperClasses {

/// Sets a random number on its animator whenever it is enabled, to select a state.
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
