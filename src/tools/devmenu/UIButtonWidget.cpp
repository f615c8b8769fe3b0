/*
 * Labels the button and has clicks call a copy of the widget's OnClick.
 */
#include "tools/devmenu/UIButtonWidget.h"

namespace DevMenu {

using namespace Engine;

void UIButtonWidget::Show(ButtonWidget& widget) {
    buttonText->text = widget.Text;
    button->Click.Add({this, [onClick = widget.OnClick] { onClick.Call(); }});
}

}  // namespace DevMenu
