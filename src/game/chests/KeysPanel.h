#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/UiTweens.h"
#include "game/base/Game.h"

namespace Mirovane::Gui {

/// The player's keys below the nine chests, one of which goes for every chest that is opened.
class KeysPanel final : public Component {
public:
    void Show(const Action& callback = {});
    void Hide(const Action& callback = {});
    /// False when there is none.
    bool TrySpendKey();

protected:
    void OnDestroy() override { Tweens::Kill(this, TweenMatch::Id); }

private:
    void Reset();
    void ResetKeys();
    bool TryHideLastKey();
    TweenSequence ShowAnimation();
    TweenSequence HideAnimation();
    Tween FadeInAnimation();
    Tween FadeOutAnimation();
    TweenSequence KeysShowingAnimation();
    TweenSequence KeysHidingAnimation();
    Tween KeyScaleUpAnimation(Image& key);
    Tween KeyScaleDownAnimation(Image& key);

    Ref<CanvasGroup> canvasGroup;
    std::vector<Ref<Image>> keyIcons;
    std::vector<Ref<ParticleSystem>> keyEffects;
    Curve keysScaleUpCurve = Curve::EaseInOut(0, 0, 1, 1);
    float keysScaleUpDuration = 0.3f;
    Curve keysScaleDownCurve = Curve::EaseInOut(0, 0, 1, 1);
    float keysScaleDownDuration = 0.3f;
    float keysTimeOffset = 0.1f;
    Curve fadeInCurve = Curve::EaseInOut(0, 0, 1, 1);
    float fadeInDuration = 0.15f;
    Curve fadeOutCurve = Curve::EaseInOut(0, 0, 1, 1);
    float fadeOutDuration = 0.15f;
    int activeKeysCount = 0;

    REFLECT(KeysPanel, Component, canvasGroup, keyIcons, keyEffects, keysScaleUpCurve, keysScaleUpDuration, keysScaleDownCurve,
            keysScaleDownDuration, keysTimeOffset, fadeInCurve, fadeInDuration, fadeOutCurve, fadeOutDuration)
};

}  // namespace Mirovane::Gui
