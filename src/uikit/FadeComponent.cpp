#include "uikit/FadeComponent.h"

#include "engine/ui/UiTweens.h"

namespace Modules::UiKit {

void FadeComponent::DoFade(float value, const Engine::Curve& curve, Action callback) {
    // Tweens::Complete(this) would also stop a fade started by the callback.
    fade.Complete();
    image->receivesTouches = true;
    fade = Engine::Tweens::Fade(image, value, duration).SetEase(curve).SetId(this).OnComplete(Action(this, [this, callback] {
        image->receivesTouches = false;
        callback.Call();
    }));
}

}  // namespace Modules::UiKit
