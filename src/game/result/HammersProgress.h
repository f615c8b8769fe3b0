#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Progress in hammers towards the next item at the fun fair.
class HammersProgress final : public Component {
public:
    static constexpr float Duration = 0.2f;

    void Initialize(int amount, int amountNeed);
    void UpdateProgress(bool isAnimated);
    /// The caller sets the sequence's id.
    TweenSequence Show(float delay);
    TweenSequence Hide();
    void HideImmediately() { GetTransform().SetLocalScale(0); }
    /// Adds a hammer; called for each star that arrives.
    void IncrementStar();
    void ShowConfetti() { confetti->Play(); }
    void UpdateStarsCounter();  // shows the number of hammers

protected:
    void OnDestroy() override { Tweens::Kill(curtain); }

private:
    Ref<Image> curtain;
    Ref<ParticleSystem> confetti;
    Ref<Label> label;
    int amount = 0;
    int amountNeed = 1;

    REFLECT_METHODS(ShowConfetti)
    REFLECT(HammersProgress, Component, curtain, confetti, label)
};

}  // namespace Mirovane
