/*
 * Shows the initial state without reporting it, then flips it on each click.
 */
#include "tools/devmenu/UITumblerWidget.h"

namespace DevMenu {

using namespace Engine;

void UITumblerWidget::SetEnabled(bool value) {
    isEnabled = value;
    onIndicator->SetActive(isEnabled);
    offIndicator->SetActive(!isEnabled);
    background->color = isEnabled ? onColor : offColor;
}

void UITumblerWidget::Show(TumblerWidget& widget) {
    SetEnabled(widget.IsOn);
    button->Click.Add({this, [this, onChange = widget.OnChange] {
                           // Comes before the callback, which is given the new state.
                           SetEnabled(!isEnabled);
                           onChange.Call(isEnabled);
                       }});
}

}  // namespace DevMenu
