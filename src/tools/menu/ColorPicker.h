#pragma once
#include <array>

#include "engine/base/Color.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "tools/menu/DragHandle.h"

namespace UaMenu::V2 {

/// A colour picker: a square for saturation and brightness, strips for hue and opacity, fields for the RGB
/// values, and some preset colours.
class ColorPicker final : public Engine::Component {
public:
    Engine::Event<const Engine::Color&> ValueChanged;

    const Engine::Color& CurrentColor() const { return color; }
    /// Without notifying listeners.
    void SetCurrentColor(const Engine::Color& value);
    /// As if it had been picked by the user.
    void Take(const Engine::Color& value);

protected:
    void OnWake() override;

private:
    /// Hue, saturation and brightness from 0 to 1. Stored separately, since grey has no hue.
    using Tone = Engine::Vector3;
    static Tone ToneOf(const Engine::Color& color, const Tone& before);
    static Engine::Color ColorOf(const Tone& tone, float alpha);

    /// Picking a colour makes it opaque if it was fully transparent.
    float SeenAlpha() const { return color.a > 0 ? color.a : 1; }
    void Choose(const Tone& newTone, float alpha);
    void Square_OnDragged(const Engine::PointerEvent& event);
    void Hue_OnDragged(const Engine::PointerEvent& event);
    void Alpha_OnDragged(const Engine::PointerEvent& event);
    void Part_OnEnded(const std::string& text);
    void ShowColor();

    Engine::Color color{1, 1, 1, 1};
    Tone tone{0, 0, 1};
    Engine::Ref<DragHandle> square, hue, alpha;
    Engine::Ref<Engine::Image> squareImage, alphaFill;
    Engine::Ref<Engine::RectTransform> squareMark, hueMark, alphaMark;
    std::vector<Engine::Ref<Engine::InputField>> parts;  // red, green and blue from 0 to 255
    Engine::Ref<Engine::Transform> swatches;             // one button per preset

    REFLECT(ColorPicker, Engine::Component, square, hue, alpha, squareImage, alphaFill, squareMark, hueMark, alphaMark, parts, swatches)
};

}  // namespace UaMenu::V2
