#include "uikit/ScreenAnimations.h"

namespace Modules::UiKit {

std::vector<std::string> ScreenAnimations::Triggers() const {
    return screenAnimator ? screenAnimator->TriggerNames() : std::vector<std::string>();
}

// Applies the first pose immediately, so that the screen never appears as in its template.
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

/// Without a clip to report the end, it appears or disappears immediately.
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
