/*
 * Edits one colour through a square, hue and alpha strips, number fields and preset swatches. The
 * choice is kept in two forms, color and hsv. Drags set hsv and derive color from it in PickHsv,
 * while fields and swatches set color and derive hsv in Pick. ShowColor then brings the parts in
 * line, and ValueChanged is raised only if the colour is new. SetCurrentColor changes the colour
 * without raising it.
 */
#include "tools/menu/ColorPicker.h"

#include "engine/base/Text.h"
#include "engine/ui/Canvas.h"

namespace UaMenu::V2 {

using namespace Engine;

ColorPicker::Hsv ColorPicker::HsvOf(const Color& color, const Hsv& previous) {
    const float high = std::max({color.r, color.g, color.b}), range = high - std::min({color.r, color.g, color.b});
    // Grey has no hue and black no saturation either, so the previous ones stay and the marks
    // don't jump.
    if (range <= 0) return {previous.x, high > 0 ? 0 : previous.y, high};
    float hue = high == color.r   ? (color.g - color.b) / range
                : high == color.g ? 2 + (color.b - color.r) / range
                                  : 4 + (color.r - color.g) / range;
    hue /= 6;
    // Between red and magenta the hue comes out negative: (1, 0, 0.5) gives -0.5 / 6, about
    // -0.083, which becomes 0.917.
    return {hue < 0 ? hue + 1 : hue, range / high, high};
}

Color ColorPicker::ColorOf(const Hsv& hsv, float alpha) {
    const auto channel = [&](float shift) {
        // Measures how far the hue is from where this channel is full. For pure red, hue 0,
        // channel(5) gets sector 5, clamped to 0, and stays at 1; the shifts 3 and 1 clamp to 1
        // and give 0 for green and blue.
        const float sector = std::fmod(hsv.x * 6 + shift, 6.0f);
        return hsv.z * (1 - hsv.y * std::clamp(std::min(sector, 4 - sector), 0.0f, 1.0f));
    };
    return {channel(5), channel(3), channel(1), alpha};
}

void ColorPicker::OnWake() {
    const std::pair<DragHandle*, void (ColorPicker::*)(const PointerEvent&)> handles[]{
        {square, &ColorPicker::Square_OnDragged}, {hue, &ColorPicker::Hue_OnDragged}, {alpha, &ColorPicker::Alpha_OnDragged}};
    for (const auto& [handle, onDragged] : handles) {
        handle->Pressed.Add(this, onDragged);
        handle->Dragged.Add(this, onDragged);
    }
    for (const auto& field : rgbFields) field->Ended.Add(this, &ColorPicker::RgbField_OnEnded);
    for (Button* swatch : swatches->Owner().GetComponentsInChildren<Button>(true)) {
        // Read once on waking, so recolouring a swatch later doesn't change what it picks.
        const Color preset = swatch->GetComponent<Image>()->color;
        swatch->Click.Add({this, [this, preset] { Pick(preset.WithAlpha(VisibleAlpha())); }});
    }
    ShowColor();
}

void ColorPicker::SetCurrentColor(const Color& value) {
    if (color == value) return;
    color = value;
    hsv = HsvOf(color, hsv);
    ShowColor();
}

void ColorPicker::Pick(const Color& value) {
    if (color == value) return;
    SetCurrentColor(value);
    ValueChanged.Raise(color);
}

void ColorPicker::PickHsv(const Hsv& newHsv, float newAlpha) {
    // The picked values are kept rather than derived from the colour. Otherwise a hue chosen for a
    // grey would be lost, and a hue of 1 would jump to 0, since both are red.
    hsv = newHsv;
    const Color value = ColorOf(hsv, newAlpha);
    const bool isNew = color != value;
    color = value;
    // Needed even if the colour is the same, because the marks may have moved.
    ShowColor();
    if (isNew) ValueChanged.Raise(color);
}

/// The event's position in a handle, from (0, 0) in the lower left corner to (1, 1).
static Vector2 PositionIn(const DragHandle& handle, const PointerEvent& event) {
    const auto& area = static_cast<const RectTransform&>(handle.GetTransform());
    const Camera* view = handle.GetComponentInParent<Canvas>()->ViewCamera();
    // Event positions are on the screen, so the corners are converted to it as well.
    const auto toScreen = [&](const Vector2& point) { return Vector2(view->WorldToScreen(area.TransformPoint(Vector3(point, 0)))); };
    const Vector2 low = toScreen(area.Rect().Min()), high = toScreen(area.Rect().Max());
    // With corners at (100, 100) and (300, 200), an event at (350, 150) gives (1, 0.5): dragging
    // past the edge stays at the edge.
    return glm::clamp((event.position - low) / (high - low), Vector2(0), Vector2(1));
}

void ColorPicker::Square_OnDragged(const PointerEvent& event) {
    const Vector2 position = PositionIn(*square, event);
    PickHsv({hsv.x, position.x, position.y}, VisibleAlpha());
}
void ColorPicker::Hue_OnDragged(const PointerEvent& event) { PickHsv({PositionIn(*hue, event).x, hsv.y, hsv.z}, VisibleAlpha()); }
void ColorPicker::Alpha_OnDragged(const PointerEvent& event) { PickHsv(hsv, PositionIn(*alpha, event).x); }

void ColorPicker::RgbField_OnEnded(const std::string&) {
    Color entered = color;
    float* channels[]{&entered.r, &entered.g, &entered.b};
    for (size_t i = 0; i < rgbFields.size(); ++i) {
        const auto number = ParseInt(rgbFields[i]->Text());
        // A channel of 0.5 is displayed as 128, so reading 128 back must not turn it into 128 /
        // 255. Text that isn't a number is skipped too, and 300 counts as 255.
        if (!number || *number == std::lround(*channels[i] * 255)) continue;  // the unrounded value stays
        *channels[i] = static_cast<float>(std::clamp(*number, 0, 255)) / 255;
        entered.a = VisibleAlpha();
    }
    Pick(entered);
    // Pick does nothing if the colour is unchanged, so rejected text has to be overwritten here.
    ShowColor();
}

static void PlaceMark(RectTransform& mark, const Vector2& position) {
    // Both anchors meet in one point without an offset, so the mark sits at that fraction of its
    // parent, whatever its size.
    mark.SetAnchors(position, position);
    mark.SetAnchoredPosition({0, 0});
}

void ColorPicker::ShowColor() {
    // The square shows the hue at full saturation and brightness, whatever the current colour is.
    squareImage->color = ColorOf({hsv.x, 1, 1}, 1);
    alphaFill->color = color.WithAlpha(1);
    PlaceMark(*squareMark, {hsv.y, hsv.z});
    PlaceMark(*hueMark, {hsv.x, 0.5f});
    PlaceMark(*alphaMark, {color.a, 0.5f});
    const float values[]{color.r, color.g, color.b};
    for (size_t i = 0; i < rgbFields.size(); ++i) rgbFields[i]->SetText(std::to_string(std::lround(values[i] * 255)), true);
}

}  // namespace UaMenu::V2
