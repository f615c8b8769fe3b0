#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A star of the result screen, which lights up if it was earned.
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
