/*
 * Creates one toggle per option and calls the callback when a different one is on.
 */
#include "tools/devmenu/UIRadioButtonsWidget.h"

namespace DevMenu {

using namespace Engine;

void UIRadioButtonsWidget::Show(RadioButtonsWidget& widget) {
    currentSelected = widget.SelectedIndex;
    callback = widget.OnChange;
    for (const std::string& option : widget.Options) {
        Toggle* toggle = Instantiate(togglePrefab.Get(), &toggleGroup->GetTransform());
        toggle->Owner().SetActive(true);
        toggle->SetGroup(toggleGroup);
        toggle->GetComponentInChildren<Label>(true)->text = option;
        // Compares this option's index, which is the number of toggles so far. The listener is
        // added afterwards, so the initial choice isn't reported.
        toggle->SetOn(static_cast<int>(toggles.size()) == currentSelected, true);
        toggle->Changed.Add(this, &UIRadioButtonsWidget::Toggle_OnChanged);
        toggles.emplace_back(toggle);
    }
}

void UIRadioButtonsWidget::Toggle_OnChanged(bool) {
    for (int i = 0; i < static_cast<int>(toggles.size()); ++i) {
        if (!toggles[static_cast<size_t>(i)]->IsOn() || i == currentSelected) continue;
        // Stored before the callback, so a repeated call finds no new selection.
        currentSelected = i;
        callback.Call(i);
    }
}

}  // namespace DevMenu
