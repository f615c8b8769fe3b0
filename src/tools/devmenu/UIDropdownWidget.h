#pragma once
#include "engine/ui/Dropdown.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// A dropdown list. Unlike the other controls, it also reports its initial value.
class UIDropdownWidget final : public UIWidgetFor<DropdownWidget> {
protected:
    void Show(DropdownWidget& widget) override;

private:
    Engine::Ref<Engine::Dropdown> dropdown;
    REFLECT(UIDropdownWidget, UIWidget, dropdown)
};

}  // namespace DevMenu
