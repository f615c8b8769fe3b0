#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A star's place, which lights up if the star was earned.
class Star final : public Component {
public:
    TweenSequence Show(float duration);
    void Hide();
    /// A copy of the lit star flies away; the star itself stays lit.
    TweenSequence Drop(Transform& target, float duration, const Action& dropCallback);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    Ref<Transform> starActive;
    Ref<SceneObject> starActiveClone;
    REFLECT(Star, Component, starActive)
};

}  // namespace Mirovane
