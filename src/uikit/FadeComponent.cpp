#include "uikit/FadeComponent.h"

#include "engine/ui/UiTweens.h"

namespace Modules::UiKit {

void FadeComponent::DoFade(float value, const Engine::Curve& curve, Action callback) {
    Engine::Tweens::Complete(this);
    image->receivesTouches = true;
    Engine::Tweens::Fade(image, value, duration)
        .SetClock(Engine::TweenClock::Unscaled)
        .SetEase(curve)
        .SetId(this)
        .OnComplete(Action(this, [this, callback] {
            image->receivesTouches = false;
            callback.Call();
        }));
}

}  // namespace Modules::UiKit
