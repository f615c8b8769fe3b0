/*
 * Fills the older menu's controls from their widget descriptions and passes the user's input on to
 * the callbacks. Each Show first puts the starting state on screen and then adds a listener to the
 * control. The button, tumbler and slider listeners hold their own copy of the callback, while the
 * input field's listener keeps a reference to the widget itself.
 */
#include "tools/devmenu/UIValueWidgets.h"

#include "engine/base/Text.h"

namespace DevMenu {

using namespace Engine;

void UIButtonWidget::Show(ButtonWidget& widget) {
    buttonText->text = widget.Text;
    button->Click.Add({this, [onClick = widget.OnClick] { onClick.Call(); }});
}

void UITumblerWidget::SetEnabled(bool value) {
    isEnabled = value;
    onIndicator->SetActive(isEnabled);
    offIndicator->SetActive(!isEnabled);
    background->color = isEnabled ? onColor : offColor;
}

void UITumblerWidget::Show(TumblerWidget& widget) {
    SetEnabled(widget.IsOn);
    button->Click.Add({this, [this, onChange = widget.OnChange] {
                           // The state flips before the call, so the callback gets the new one: a
                           // click while off passes true.
                           SetEnabled(!isEnabled);
                           onChange.Call(isEnabled);
                       }});
}

void UISliderWidget::SetValue(float value) {
    slider->SetValue(value, true);
    // Read back from the slider, so the text shows what the slider holds even if that differs from
    // the argument.
    valueText->text = FormatFixed(slider->Value(), 1);
}

void UISliderWidget::Init(const std::string& name, float value, float minValue, float maxValue, Delegate<void(float)> setValue) {
    SetLabel(name);
    slider->min = minValue;
    slider->max = maxValue;
    minText->text = FormatFixed(minValue, 1);
    maxText->text = FormatFixed(maxValue, 1);
    // The range has to be in place before the value that is set within it.
    SetValue(value);
    slider->Changed.Add({this, [this, setValue = std::move(setValue)](float now) {
                             valueText->text = FormatFixed(now, 1);
                             setValue.Call(now);
                         }});
}

void UISliderWidget::Show(SliderWidget& widget) { Init(widget.Label, widget.Value, widget.MinValue, widget.MaxValue, widget.OnChange); }

void UIInputWidget::Show(InputWidget& widget) {
    if (!widget.defaultValue.empty()) placeholder->text = widget.defaultValue;
    // The widget is held by reference, so it must still exist when an edit ends. A SetValue
    // callback replaces DefaultChangeValue, conversion to a number included.
    inputField->Ended.Add({&widget, [&widget](const std::string& text) {
                               if (widget.SetValue) widget.SetValue(text);
                               else widget.DefaultChangeValue(text);
                           }});
}

}  // namespace DevMenu
