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
    MoveFace(0);
}

void Button::ShowState() {
    const bool off = !IsInteractable();
    if (off == looksOff) return;
    looksOff = off;
    const auto show = [off](Image* shown, Ref<Sprite>& on, const Ref<Sprite>& other) {
        if (!shown || !other) return;
        if (off) on = std::exchange(shown->sprite, other);
        else shown->sprite = on;
    };
    show(image, onSprite, offSprite);
    show(faceImage, onFaceSprite, offFaceSprite);
}

void Button::MoveFace(float newDepth) {
    if (newDepth == depth) return;
    if (face) {
        // Only adds its own offset, since others may also move the face.
        const auto eased = [](float t) { return 1 - (1 - t) * (1 - t); };
        face->SetAnchoredPosition(face->AnchoredPosition() - Vector2(0, sink * (eased(newDepth) - eased(depth))));
    }
    depth = newDepth;
}

void Button::OnUpdate() {
    ShowState();
    const float step = Time::UnscaledDelta();
    MoveFace(isPressed ? std::min(depth + step / PressTime, 1.0f) : std::max(depth - step / ReleaseTime, 0.0f));
}

}  // namespace Engine
