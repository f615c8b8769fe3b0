/*
 * Keeps the picker, the swatch and the opacity slider on the same colour. Picker changes reach the
 * other two through a listener, and slider moves go to the picker. The listener sets the slider
 * silently, so it doesn't call AlphaSlider_OnChanged again.
 */
#include "tools/devmenu/UIColorWidget.h"

namespace DevMenu {

using namespace Engine;

void UIColorWidget::Init(const std::string& name, const Color& currentColor, const Delegate<void(const Color&)>& onChange) {
    SetLabel(name);
    // The 1 is temporary; SetCurrentColor replaces it with the real opacity.
    alphaSlider->Init("Альфа канал", 1, 0, 1, {this, &UIColorWidget::AlphaSlider_OnChanged});
    SetCurrentColor(currentColor);
    OnColorChanged({this, [this](const Color& color) {
                        swatch.Show(color);
                        alphaSlider->SetValue(color.a);
                    }});
    if (onChange) OnColorChanged(onChange);
    header->Click.Add({this, [this] { editor.SetOpen(!editor.editorObject->IsActive()); }});
}

void UIColorWidget::SetCurrentColor(const Color& value) {
    colorPicker->SetCurrentColor(value);
    swatch.Show(value);
    alphaSlider->SetValue(value.a);
}

void UIColorWidget::AlphaSlider_OnChanged(float alpha) { colorPicker->Pick(colorPicker->CurrentColor().WithAlpha(alpha)); }

}  // namespace DevMenu
