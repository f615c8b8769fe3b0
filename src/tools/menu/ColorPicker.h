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
    /// Same as if the user had picked it.
    void Pick(const Engine::Color& value);

protected:
    void OnWake() override;

private:
    /// Hue, saturation and brightness from 0 to 1. Stored in addition to the colour, since grey has no hue.
    using Hsv = Engine::Vector3;
    /// Keeps the hue or saturation of `previous` if the colour has none.
    static Hsv HsvOf(const Engine::Color& color, const Hsv& previous);
    static Engine::Color ColorOf(const Hsv& hsv, float alpha);

    /// Picking a colour makes it opaque if it was fully transparent.
    float VisibleAlpha() const { return color.a > 0 ? color.a : 1; }
    void PickHsv(const Hsv& newHsv, float alpha);
    void Square_OnDragged(const Engine::PointerEvent& event);
    void Hue_OnDragged(const Engine::PointerEvent& event);
    void Alpha_OnDragged(const Engine::PointerEvent& event);
    void RgbField_OnEnded(const std::string& text);
    void ShowColor();

    Engine::Color color{1, 1, 1, 1};
    Hsv hsv{0, 0, 1};
    Engine::Ref<DragHandle> square, hue, alpha;
    Engine::Ref<Engine::Image> squareImage, alphaFill;
    Engine::Ref<Engine::RectTransform> squareMark, hueMark, alphaMark;
    std::vector<Engine::Ref<Engine::InputField>> rgbFields;  // red, green and blue from 0 to 255
    Engine::Ref<Engine::Transform> swatches;                 // one button per preset

    REFLECT(ColorPicker, Engine::Component, square, hue, alpha, squareImage, alphaFill, squareMark, hueMark, alphaMark, rgbFields, swatches)
};

}  // namespace UaMenu::V2
