/*
 * A control without content or callbacks; Show leaves the template as it is.
 */
#pragma once
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

class UISeparatorWidget final : public UIWidgetFor<SeparatorWidget> {
protected:
    void Show(SeparatorWidget&) override {}
    REFLECT(UISeparatorWidget, UIWidget)
};

}  // namespace DevMenu
