#include "uikit/CrossFadeTransitions.h"

#include "engine/ui/UiTweens.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void CrossFadeTransitions::PlayShowTransition() { FadeTo(1, &CrossFadeTransitions::OnShown); }
void CrossFadeTransitions::PlayHideTransition() { FadeTo(0, &CrossFadeTransitions::OnHidden); }

/// A new fade takes over from the one under way. The game may stand still meanwhile. What goes is nearly gone
/// before what comes is seen, so that the headings of two screens don't lie over each other.
void CrossFadeTransitions::FadeTo(float alpha, void (CrossFadeTransitions::*end)()) {
    auto* group = GetComponent<Engine::CanvasGroup>();
    if (!group) return;
    Tweens::Kill(group);
    Tweens::Fade(group, alpha, fadeTime)
        .SetEase(alpha > 0 ? Engine::Ease::InQuart : Engine::Ease::OutQuart)
        .SetClock(Engine::TweenClock::Unscaled)
        .OnComplete(this, end);
}

}  // namespace Modules::UiKit
