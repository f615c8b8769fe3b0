#pragma once
#include "uikit/animations/AnimationTweens.h"

namespace Modules::UiKit {

/// Plays several animations together: from the values in its settings to the objects' original ones, or back. An
/// object positioned by a layout group can't be moved; move a child of it instead.
class DynamicElement final : public Engine::Component, public IAnimationTween {
public:
    Engine::Event<DynamicElement*> OnSequenceComplete;

    const std::vector<TweenSettings>& AnimationsSettings() const { return animationsSettings; }
    /// Stores the original values, so call it once before the first animation.
    void Initialize();
    Engine::AnyTween Animate(AnimationTargetValueType type) override;
    void ForceSetTargetValue(AnimationTargetValueType type) override;
    Engine::AnyTween StartAnimationFromStartValue();
    /// Stops in the current state.
    void Stop() { tweensSequence.Kill(); }

protected:
    void OnDisable() override { CompleteAll(); }

private:
    void CompleteAll();

    std::vector<TweenSettings> animationsSettings;
    std::vector<std::unique_ptr<IAnimationTween>> animationTweens;
    Engine::TweenSequence tweensSequence;

    REFLECT(DynamicElement, Engine::Component, animationsSettings)
};

}  // namespace Modules::UiKit
