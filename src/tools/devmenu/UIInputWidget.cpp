/*
 * Passes finished input to SetValue, or to DefaultChangeValue if that is empty.
 */
#include "tools/devmenu/UIInputWidget.h"

namespace DevMenu {

using namespace Engine;

void UIInputWidget::Show(InputWidget& widget) {
    // Without a default value, the template's own placeholder text remains.
    if (!widget.defaultValue.empty()) placeholder->text = widget.defaultValue;
    inputField->Ended.Add({&widget, [&widget](const std::string& text) {
                               if (widget.SetValue) widget.SetValue(text);
                               else widget.DefaultChangeValue(text);
                           }});
}

}  // namespace DevMenu
