#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A card that pops up with a key, which then flies to the key bar.
class KeyCollectedToast final : public Component {
public:
    TweenSequence Run(Transform& uiKeyTransform);

protected:
    void OnWake() override;

private:
    Ref<Transform> keyRoot;
    Ref<Transform> scaleRoot;      // scales everything on the card
    Ref<Transform> notScaledRoot;  // parent of the key during its flight
    Ref<CanvasGroup> canvasGroup;
    Ref<ParticleSystem> trailVfx;
    REFLECT(KeyCollectedToast, Component, keyRoot, scaleRoot, notScaledRoot, canvasGroup)
};

}  // namespace Mirovane
