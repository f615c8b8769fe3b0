/*
 * Turns pointer events into clicks and animates the button. The pointer handlers only set
 * `isPressed` or raise Click; OnUpdate then swaps the sprites and moves the face step by step
 * towards that state.
 */
#include "engine/ui/Button.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"

namespace Engine {

namespace {
constexpr float PressTime = 0.08f, ReleaseTime = 0.18f;
}

void Button::Press() {
    if (IsRunning() && IsInteractable()) Guarded("click", this, [this] { Click.Raise(); });
}

void Button::OnPointerDown(const PointerEvent&) { isPressed = IsInteractable(); }
void Button::OnPointerUp(const PointerEvent&) { isPressed = false; }
void Button::OnPointerExit(const PointerEvent&) { isPressed = false; }
void Button::OnPointerClick(const PointerEvent&) { Press(); }

void Button::OnEnable() {
    CanvasElement::OnEnable();
    ShowState();
}

void Button::OnDisable() {
    CanvasElement::OnDisable();
    isPressed = false;
    // Takes back the remaining offset at once, so that `depth` and the face agree when the button
    // is enabled again.
    MoveFace(0);
}

/// Canvas groups don't matter here: they are disabled whenever a screen fades.
void Button::ShowState() {
    const bool isDisabled = !interactable;
    // Runs on each update, so it must stop here unless the state has changed: a second swap would
    // store the disabled sprite as the enabled one.
    if (std::exchange(looksDisabled, isDisabled) == isDisabled) return;
    const auto update = [isDisabled](Image* target, Ref<Sprite>& enabled, const Ref<Sprite>& disabled) {
        if (!target || !disabled) return;
        if (isDisabled) enabled = std::exchange(target->sprite, disabled);
        else target->sprite = enabled;
    };
    update(image, enabledSprite, disabledSprite);
    update(faceImage, enabledFaceSprite, disabledFaceSprite);
}

void Button::MoveFace(float newDepth) {
    if (newDepth == depth) return;
    if (face) {
        // Changes the position relatively, since animations may also move the face.
        const auto eased = [](float t) { return 1 - (1 - t) * (1 - t); };
        // Halfway down, eased(0.5) is 0.75, so with a `pressDepth` of 11 the face is 8.25 units
        // below its released position.
        face->SetAnchoredPosition(face->AnchoredPosition() - Vector2(0, pressDepth * (eased(newDepth) - eased(depth))));
    }
    depth = newDepth;
}

void Button::OnUpdate() {
    ShowState();
    const float step = Time::UnscaledDelta();
    MoveFace(isPressed ? std::min(depth + step / PressTime, 1.0f) : std::max(depth - step / ReleaseTime, 0.0f));
}

}  // namespace Engine
