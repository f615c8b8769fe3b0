/*
 * Runs the tweens that scale a button, with currentState deciding which may start. A press or
 * release first completes whatever is running, then plays its own movement; the end of a release
 * hands over to the idle loop, if that is allowed. Each tween targets the button, which is how
 * StopAnimation finds them.
 */
#include "game/gui/ButtonScaleBehaviour.h"

namespace Mirovane {

void ButtonScaleBehaviour::SetIsEnabled(bool value) {
    if (std::exchange(isEnabled, value) != value) UpdateIdleAnimation();
}

void ButtonScaleBehaviour::SetIsIdleBlocked(bool value) {
    if (std::exchange(isIdleBlocked, value) != value) UpdateIdleAnimation();
}

Tween ButtonScaleBehaviour::Scale(const ScaleData& data) {
    return Tweens::Scale(this, data.scale, data.duration).SetEase(data.ease).SetTarget(button);
}

void ButtonScaleBehaviour::StopAnimation() {
    if (button) Tweens::Complete(button, TweenMatch::Target);
    currentState = ButtonScaleState::None;
}

void ButtonScaleBehaviour::UpdateIdleAnimation() {
    if (!button) return;
    // Recorded before the early return, so that a change during a press isn't seen as new in every
    // following frame.
    lastInteractableCheck = button->interactable;
    if (currentState != ButtonScaleState::None && currentState != ButtonScaleState::AnimatingIdle) return;
    if (InteractionActive() && enableIdleAnimation && !isIdleBlocked) {
        // The loop already runs; a second one would fight over the same scale.
        if (currentState == ButtonScaleState::AnimatingIdle) return;
        Tweens::Sequence().Append(Scale(*scaleUpIdleData)).Append(Scale(*scaleDownIdleData)).SetTarget(button).SetLoops(-1);
        currentState = ButtonScaleState::AnimatingIdle;
    } else if (!isEnabled || disableIfNotInteractable || isIdleBlocked) {
        StopAnimation();
    }
}

void ButtonScaleBehaviour::OnUpdate() {
    if (button && button->interactable != lastInteractableCheck) UpdateIdleAnimation();
}

void ButtonScaleBehaviour::OnPointerDown(const PointerEvent&) {
    StopAnimation();
    if (!pointerDownScaleData || !InteractionActive()) return;
    currentState = ButtonScaleState::AnimatingPointerDown;
    Scale(*pointerDownScaleData).OnComplete([this] { currentState = ButtonScaleState::None; });
}

void ButtonScaleBehaviour::OnPointerUp(const PointerEvent&) {
    StopAnimation();
    if (!pointerUpScaleData || !InteractionActive()) return;
    currentState = ButtonScaleState::AnimatingPointerUp;
    Scale(*pointerUpScaleData).OnComplete([this] {
        // Must come first, because UpdateIdleAnimation returns at once in a pointer state.
        currentState = ButtonScaleState::None;
        if (IsRunning()) UpdateIdleAnimation();
    });
}

}  // namespace Mirovane
