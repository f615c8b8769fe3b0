#include "uikit/ScreenAnimations.h"

namespace Modules::UiKit {

std::vector<std::string> ScreenAnimations::Triggers() const {
    return screenAnimator ? screenAnimator->TriggerNames() : std::vector<std::string>();
}

// The first pose is taken at once, so that the screen is never seen as it stands in its template.
void ScreenAnimations::Show(Callback callback) {
    if (state == State::Showing) throw Engine::InvalidOperationError();
    state = State::Showing;
    actionCallback = std::move(callback);
    Play(showTrigger);
}

void ScreenAnimations::Hide(Callback callback) {
    if (state == State::Hiding) throw Engine::InvalidOperationError();
    state = State::Hiding;
    actionCallback = std::move(callback);
    Play(hideTrigger);
}

/// Without a clip, which would report the end, it is there, or gone, at once.
void ScreenAnimations::Play(const std::string& trigger) {
    if (screenAnimator->SetTrigger(trigger)) screenAnimator->Update(0);
    else Finish();
}

void ScreenAnimations::Finish() {
    const Callback callback = std::exchange(actionCallback, {});
    state = State::None;
    if (callback) callback(*this);
}

}  // namespace Modules::UiKit
