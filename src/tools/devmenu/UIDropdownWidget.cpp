/*
 * Connects the callback before setting the initial value, so that this value is reported as well.
 */
#include "tools/devmenu/UIDropdownWidget.h"

namespace DevMenu {

using namespace Engine;

void UIDropdownWidget::Show(DropdownWidget& widget) {
    dropdown->SetOptions(widget.Options);
    dropdown->Changed.Add({this, [onChange = widget.OnChange](int index) { onChange.Call(index); }});
    dropdown->SetValue(widget.SelectedIndex);
}

}  // namespace DevMenu
