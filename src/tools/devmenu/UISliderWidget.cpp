/*
 * Sets up a slider with its labels and reports its changes to a callback, while SetValue moves it
 * silently.
 */
#include "tools/devmenu/UISliderWidget.h"

#include "engine/base/Text.h"

namespace DevMenu {

using namespace Engine;

void UISliderWidget::SetValue(float value) {
    slider->SetValue(value, true);
    // Shows what the slider holds, which may differ from the value passed in.
    valueText->text = FormatFixed(slider->Value(), 1);
}

void UISliderWidget::Init(const std::string& name, float value, float minValue, float maxValue, Delegate<void(float)> setValue) {
    SetLabel(name);
    slider->min = minValue;
    slider->max = maxValue;
    minText->text = FormatFixed(minValue, 1);
    maxText->text = FormatFixed(maxValue, 1);
    // Comes after the limits, so that the value is set within the new range.
    SetValue(value);
    slider->Changed.Add({this, [this, setValue = std::move(setValue)](float newValue) {
                             valueText->text = FormatFixed(newValue, 1);
                             setValue.Call(newValue);
                         }});
}

void UISliderWidget::Show(SliderWidget& widget) { Init(widget.Label, widget.Value, widget.MinValue, widget.MaxValue, widget.OnChange); }

}  // namespace DevMenu
