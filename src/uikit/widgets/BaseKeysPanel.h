#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace Modules::UiKit {

/// A row of keys that pop in one by one, and disappear from the last to the first. Derived classes define how
/// many there are.
class BaseKeysPanel : public Engine::Component {
protected:
    void OnDestroy() override { Engine::Tweens::Kill(this); }

    /// Shows at most as many keys as there are icons.
    void ShowKeys(int keysCount, const Engine::Action& callback);
    void HideKeys(const Engine::Action& callback);
    /// False if none is visible.
    bool TryHideLastKey();
    int ActiveKeysCount() const { return activeKeysCount; }
    /// Hides the panel and its keys immediately.
    void Reset();
    void ResetKeys();
    /// Called after a key has popped in, to add an effect.
    virtual void OnKeyShown(int) {}

private:
    Engine::Tween ShrinkLastKey();
    void ShowEffect(int index);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    std::vector<Engine::Ref<Engine::Image>> keyIcons;
    std::vector<Engine::Ref<Engine::ParticleSystem>> keyEffects;
    Engine::Curve keysScaleUpCurve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    float keysScaleUpDuration = 0.3f;
    Engine::Curve keysScaleDownCurve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    float keysScaleDownDuration = 0.3f;
    float keysTimeOffset = 0.1f;
    Engine::Curve fadeInCurve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    float fadeInDuration = 0.15f;
    Engine::Curve fadeOutCurve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    float fadeOutDuration = 0.15f;
    int activeKeysCount = 0;
    Engine::TweenSequence movement;  // appearing or disappearing

    REFLECT(BaseKeysPanel, Engine::Component, canvasGroup, keyIcons, keyEffects, keysScaleUpCurve, keysScaleUpDuration, keysScaleDownCurve,
            keysScaleDownDuration, keysTimeOffset, fadeInCurve, fadeInDuration, fadeOutCurve, fadeOutDuration)
};

}  // namespace Modules::UiKit
