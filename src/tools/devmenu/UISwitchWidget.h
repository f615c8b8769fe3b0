#pragma once
#include "engine/ui/Button.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// Steps through the options with two arrows, in a loop.
class UISwitchWidget final : public UIWidgetFor<SwitchWidget> {
protected:
    void Show(SwitchWidget& widget) override;

private:
    void Step(const SwitchWidget& widget, int by);

    int current = 0;
    Engine::Ref<Engine::Button> leftButton, rightButton;
    Engine::Ref<Engine::Label> selectedItem;
    REFLECT(UISwitchWidget, UIWidget, leftButton, rightButton, selectedItem)
};

}  // namespace DevMenu
