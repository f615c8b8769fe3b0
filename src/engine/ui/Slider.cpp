/*
 * Maps the pointer's place on the track to a value in the range, and the value back to the
 * horizontal anchors of fill and knob.
 */
#include "engine/ui/Slider.h"

#include "engine/ui/CanvasGroup.h"

namespace Engine {

void Slider::OnEnable() {
    CanvasElement::OnEnable();
    ShowValue();
}

void Slider::ShowValue() {
    const float position = InverseLerp(min, max, value);
    // If negative values are possible, the bar is filled from zero.
    const float zero = min < 0 ? InverseLerp(min, max, std::min(max, 0.0f)) : 0;
    // From -10 to 10, a value of 5 fills the bar from 0.5 to 0.75.
    if (fill) fill->SetAnchors({std::min(zero, position), fill->AnchorMin().y}, {std::max(zero, position), fill->AnchorMax().y});
    if (knob) knob->SetAnchors({position, knob->AnchorMin().y}, {position, knob->AnchorMax().y});
}

void Slider::SetValue(float newValue, bool silently) {
    // Rounded before it is clamped, so the ends stay reachable even if they aren't whole: with a
    // maximum of 2.5, 3 becomes 2.5.
    newValue = std::max(min, std::min(max, wholeNumbers ? std::round(newValue) : newValue));
    const bool isNew = std::exchange(value, newValue) != newValue;
    ShowValue();  // the range may be new
    if (isNew && !silently) Changed.Raise(value);
}

void Slider::Follow(const PointerEvent& event) {
    // Measured on the parent, which stays in place while the knob and the fill move.
    const RectTransform* part = knob ? knob.Get() : fill.Get();
    const auto* track = part ? dynamic_cast<const RectTransform*>(part->Parent()) : nullptr;
    if (!track || !interactable || !CanvasGroup::IsInteractable(Owner())) return;
    const Rect area = track->Rect();
    const auto position = event.ToLocal(event.position, *track);
    if (position && area.width > 0) SetValue(min + (max - min) * (position->x - area.x) / area.width);
}

}  // namespace Engine
