#include "tools/menu/ColorPicker.h"

#include "engine/base/Text.h"
#include "engine/ui/Canvas.h"

namespace UaMenu::V2 {

using namespace Engine;

ColorPicker::Tone ColorPicker::ToneOf(const Color& color, const Tone& before) {
    const float high = std::max({color.r, color.g, color.b}), range = high - std::min({color.r, color.g, color.b});
    if (range <= 0) return {before.x, high > 0 ? 0 : before.y, high};
    float hue = high == color.r   ? (color.g - color.b) / range
                : high == color.g ? 2 + (color.b - color.r) / range
                                  : 4 + (color.r - color.g) / range;
    hue /= 6;
    return {hue < 0 ? hue + 1 : hue, range / high, high};
}

Color ColorPicker::ColorOf(const Tone& tone, float alpha) {
    const auto part = [&](float shift) {
        const float place = std::fmod(tone.x * 6 + shift, 6.0f);
        return tone.z * (1 - tone.y * std::clamp(std::min(place, 4 - place), 0.0f, 1.0f));
    };
    return {part(5), part(3), part(1), alpha};
}

void ColorPicker::OnWake() {
    const std::pair<DragHandle*, void (ColorPicker::*)(const PointerEvent&)> handles[]{
        {square, &ColorPicker::Square_OnDragged}, {hue, &ColorPicker::Hue_OnDragged}, {alpha, &ColorPicker::Alpha_OnDragged}};
    for (const auto& [handle, follow] : handles) {
        handle->Pressed.Add(this, follow);
        handle->Dragged.Add(this, follow);
    }
    for (const auto& part : parts) part->Ended.Add(this, &ColorPicker::Part_OnEnded);
    for (Button* swatch : swatches->Owner().GetComponentsInChildren<Button>(true)) {
        const Color own = swatch->GetComponent<Image>()->color;
        swatch->Click.Add({this, [this, own] { Take(own.WithAlpha(SeenAlpha())); }});
    }
    ShowColor();
}

void ColorPicker::SetCurrentColor(const Color& value) {
    if (color == value) return;
    color = value;
    tone = ToneOf(color, tone);
    ShowColor();
}

void ColorPicker::Take(const Color& value) {
    if (color == value) return;
    SetCurrentColor(value);
    ValueChanged.Raise(color);
}

void ColorPicker::Choose(const Tone& newTone, float newAlpha) {
    tone = newTone;
    const Color value = ColorOf(tone, newAlpha);
    const bool isNew = color != value;
    color = value;
    ShowColor();
    if (isNew) ValueChanged.Raise(color);
}

/// The event's position in a handle, from (0, 0) in the lower left corner to (1, 1).
static Vector2 PositionIn(const DragHandle& handle, const PointerEvent& event) {
    const auto& area = static_cast<const RectTransform&>(handle.GetTransform());
    const Camera* view = handle.GetComponentInParent<Canvas>()->ViewCamera();
    const auto corner = [&](const Vector2& place) { return Vector2(view->WorldToScreen(area.TransformPoint(Vector3(place, 0)))); };
    const Vector2 low = corner(area.Rect().Min()), high = corner(area.Rect().Max());
    return glm::clamp((event.position - low) / (high - low), Vector2(0), Vector2(1));
}

void ColorPicker::Square_OnDragged(const PointerEvent& event) {
    const Vector2 place = PositionIn(*square, event);
    Choose({tone.x, place.x, place.y}, SeenAlpha());
}
void ColorPicker::Hue_OnDragged(const PointerEvent& event) { Choose({PositionIn(*hue, event).x, tone.y, tone.z}, SeenAlpha()); }
void ColorPicker::Alpha_OnDragged(const PointerEvent& event) { Choose(tone, PositionIn(*alpha, event).x); }

void ColorPicker::Part_OnEnded(const std::string&) {
    float* values[]{&color.r, &color.g, &color.b};
    Color written = color;
    float* target[]{&written.r, &written.g, &written.b};
    for (size_t i = 0; i < parts.size(); ++i) {
        const auto number = ParseInt(parts[i]->Text());
        const auto shown = static_cast<int>(std::lround(*values[i] * 255));
        if (!number || *number == shown) continue;
        *target[i] = static_cast<float>(std::clamp(*number, 0, 255)) / 255;
        written.a = SeenAlpha();
    }
    Take(written);
    ShowColor();
}

static void PutMark(RectTransform& mark, const Vector2& place) {
    mark.SetAnchors(place, place);
    mark.SetAnchoredPosition({0, 0});
}

void ColorPicker::ShowColor() {
    squareImage->color = ColorOf({tone.x, 1, 1}, 1);
    alphaFill->color = color.WithAlpha(1);
    PutMark(*squareMark, {tone.y, tone.z});
    PutMark(*hueMark, {tone.x, 0.5f});
    PutMark(*alphaMark, {color.a, 0.5f});
    const float values[]{color.r, color.g, color.b};
    for (size_t i = 0; i < parts.size(); ++i) parts[i]->SetText(std::to_string(std::lround(values[i] * 255)), true);
}

}  // namespace UaMenu::V2
