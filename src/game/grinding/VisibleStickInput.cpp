/*
 * Turns pointer events on the knob into a direction and a power from 0 to 1, and moves the knob
 * along. Handlers are added on enabling and cleared on disabling, so they don't pile up.
 */
#include "game/grinding/VisibleStickInput.h"

#include "engine/ui/Canvas.h"

namespace Mirovane {

void VisibleStickInput::OnEnable() {
    knobEventTrigger->Add(PointerEventKind::Down, this, [this](const PointerEvent&) { BeginTouch(); });
    knobEventTrigger->Add(PointerEventKind::Drag, this, &VisibleStickInput::OnDrag);
    knobEventTrigger->Add(PointerEventKind::Up, this, [this](const PointerEvent&) { OnPointerUp(); });
}

void VisibleStickInput::OnDrag(const PointerEvent& event) {
    // Converts from pixels to canvas units.
    const float pixelsPerUnit = knobRoot->GetComponentInParent<Canvas>()->Root().PixelsPerUnit();
    const Vector2 offset = (event.position - event.pressPosition) / pixelsPerUnit;
    const float length = glm::length(offset);
    // A zero offset has no direction and would divide by zero, so the last direction is kept.
    if (length == 0) {
        sidePower = 0;
        return;
    }
    // With a width of 200 the radius is 100. An offset of (30, 40) gives direction (0.6, 0.8) and
    // power 0.5; one of length 150 gives power 1, with the knob held at the edge.
    const float radius = 0.5f * knobContainer->Size().x;
    direction = offset / length;
    sidePower = std::min(length, radius) / radius;
    knobRoot->SetLocalPosition(Vector3(direction * (sidePower * radius), 0));
}

void VisibleStickInput::OnPointerUp() {
    ReturnKnob();
    EndTouch();
}

// The handlers are gone after this, so a touch in progress has to be ended here.
void VisibleStickInput::OnDisable() {
    if (knobEventTrigger) knobEventTrigger->Clear();
    ReturnKnob();
    EndTouch();
}

void VisibleStickInput::ReturnKnob() {
    if (knobRoot) knobRoot->SetLocalPosition(Vector3(0));
}

}  // namespace Mirovane
