#include "tools/devmenu/UIColorWidget.h"

namespace DevMenu {

using namespace Engine;

void UIColorWidget::Init(const std::string& name, const Color& currentColor, Delegate<void(const Color&)> onChange) {
    SetLabel(name);
    alphaSlider->Init("Альфа канал", 1, 0, 1, {this, &UIColorWidget::AlphaSlider_OnChanged});
    SetCurrentColor(currentColor);
    colorPicker->ValueChanged.Add({this, [this, onChange = std::move(onChange)](const Color& color) {
                                       swatch.Show(color);
                                       alphaSlider->SetValue(color.a);
                                       onChange.Call(color);
                                   }});
    header->Click.Add({this, [this] { editor.SetOpen(!editor.editorObject->IsActive()); }});
}

void UIColorWidget::SetCurrentColor(const Color& value) {
    colorPicker->SetCurrentColor(value);
    swatch.Show(value);
    alphaSlider->SetValue(value.a);
}

void UIColorWidget::AlphaSlider_OnChanged(float alpha) { colorPicker->Pick(colorPicker->CurrentColor().WithAlpha(alpha)); }

}  // namespace DevMenu
