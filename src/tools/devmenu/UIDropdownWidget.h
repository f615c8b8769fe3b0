#pragma once
#include "engine/ui/Dropdown.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// A dropdown list.
class UIDropdownWidget final : public UIWidgetFor<DropdownWidget> {
protected:
    void Show(DropdownWidget& widget) override;

private:
    Engine::Ref<Engine::Dropdown> dropdown;
    REFLECT(UIDropdownWidget, UIWidget, dropdown)
};

}  // namespace DevMenu
