/*
 * Declares a group of toggles, one per option, that reports the index of the selected one.
 */
#pragma once
#include "engine/ui/Toggle.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// All options side by side.
class UIRadioButtonsWidget final : public UIWidgetFor<RadioButtonsWidget> {
protected:
    void Show(RadioButtonsWidget& widget) override;

private:
    void Toggle_OnChanged(bool isOn);

    Engine::Ref<Engine::ToggleGroup> toggleGroup;
    Engine::Ref<Engine::Toggle> togglePrefab;
    std::vector<Engine::Ref<Engine::Toggle>> toggles;
    // With -1, no option matches, so the first one switched on is reported.
    int currentSelected = -1;
    Delegate<void(int)> callback;
    REFLECT(UIRadioButtonsWidget, UIWidget, toggleGroup, togglePrefab)
};

}  // namespace DevMenu
