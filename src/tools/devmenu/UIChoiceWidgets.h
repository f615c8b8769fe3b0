/*
 * Declares three controls for choosing one text from several. Each gets its content in Show and
 * then reports what the user selects. The switch and the radio buttons also remember the current
 * index, to step from it or to recognise a change.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Toggle.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// One of several texts, from a list.
class UIDropdownWidget final : public UIWidgetFor<DropdownWidget> {
protected:
    void Show(DropdownWidget& widget) override;

private:
    Engine::Ref<Engine::Dropdown> dropdown;
    REFLECT(UIDropdownWidget, UIWidget, dropdown)
};

/// Two arrows lead through the texts, round and round.
class UISwitchWidget final : public UIWidgetFor<SwitchWidget> {
protected:
    void Show(SwitchWidget& widget) override;

private:
    // Moves by -1 or 1, wraps around at the ends and calls all three callbacks of the widget.
    void Step(const SwitchWidget& widget, int by);

    int current = 0;
    Engine::Ref<Engine::Button> leftButton, rightButton;
    Engine::Ref<Engine::Label> selectedItem;
    REFLECT(UISwitchWidget, UIWidget, leftButton, rightButton, selectedItem)
};

/// All texts side by side.
class UIRadioButtonsWidget final : public UIWidgetFor<RadioButtonsWidget> {
protected:
    void Show(RadioButtonsWidget& widget) override;

private:
    void Toggle_OnChanged(bool isOn);

    Engine::Ref<Engine::ToggleGroup> toggleGroup;
    // Copied once for each option.
    Engine::Ref<Engine::Toggle> togglePrefab;
    // In the order of the options, so a position here is the index passed to the callback.
    std::vector<Engine::Ref<Engine::Toggle>> toggles;
    int currentSelected = -1;
    Delegate<void(int)> callback;
    REFLECT(UIRadioButtonsWidget, UIWidget, toggleGroup, togglePrefab)
};

}  // namespace DevMenu
