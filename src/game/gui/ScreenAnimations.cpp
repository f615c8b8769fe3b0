#include "game/gui/ScreenAnimations.h"

namespace Mirovane {

// The first pose is taken at once, so that the screen is never seen as it stands in its template.
void ScreenAnimations::Show(Callback callback) {
    if (state == State::Showing) throw InvalidOperationError();
    state = State::Showing;
    actionCallback = std::move(callback);
    screenAnimator->SetTrigger(showTrigger);
    screenAnimator->Update(0);
}

void ScreenAnimations::Hide(Callback callback) {
    if (state == State::Hiding) throw InvalidOperationError();
    state = State::Hiding;
    actionCallback = std::move(callback);
    screenAnimator->SetTrigger(hideTrigger);
    screenAnimator->Update(0);
}

void ScreenAnimations::Finish() {
    const Callback callback = std::exchange(actionCallback, {});
    state = State::None;
    if (callback) callback(*this);
}

}  // namespace Mirovane
