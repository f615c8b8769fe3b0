/*
 * Fills a dropdown, a switch and radio buttons from their widgets and reports later selections to
 * the callbacks. Showing a control reports nothing, as the initial choice is set silently or
 * before a listener is added. The dropdown and the radio buttons copy their callback, while the
 * switch refers to its widget and reads the items at each click.
 */
#include "tools/devmenu/UIChoiceWidgets.h"

namespace DevMenu {

using namespace Engine;

void UIDropdownWidget::Show(DropdownWidget& widget) {
    dropdown->SetOptions(widget.Options);
    dropdown->SetValue(widget.SelectedIndex, true);
    dropdown->Changed.Add({this, [onChange = widget.OnChange](int index) { onChange.Call(index); }});
}

void UISwitchWidget::Show(SwitchWidget& widget) {
    current = widget.CurrentIndex;
    // Throws if the index is out of range, before the arrows are connected.
    selectedItem->text = widget.Items.at(static_cast<size_t>(current));
    leftButton->Click.Add({&widget, [this, &widget] { Step(widget, -1); }});
    rightButton->Click.Add({&widget, [this, &widget] { Step(widget, 1); }});
}

void UISwitchWidget::Step(const SwitchWidget& widget, int by) {
    const int count = static_cast<int>(widget.Items.size());
    // Adding count avoids a negative remainder: with three items, a step left from 0 gives (0 - 1
    // + 3) % 3 = 2.
    current = (current + by + count) % count;
    const std::string& item = selectedItem->text = widget.Items[static_cast<size_t>(current)];
    widget.OnChange.Call(current, item);
    widget.OnValueChange.Call(item);
    widget.OnIndexChange.Call(current);
}

void UIRadioButtonsWidget::Show(RadioButtonsWidget& widget) {
    currentSelected = widget.SelectedIndex;
    callback = widget.OnChange;
    for (const std::string& option : widget.Options) {
        Toggle* toggle = Instantiate(togglePrefab.Get(), &toggleGroup->GetTransform());
        toggle->Owner().SetActive(true);
        toggle->SetGroup(toggleGroup);
        toggle->GetComponentInChildren<Label>(true)->text = option;
        // The number of toggles so far is the index of this option, so it must be added to the
        // list afterwards.
        toggle->SetOn(static_cast<int>(toggles.size()) == currentSelected, true);
        toggle->Changed.Add(this, &UIRadioButtonsWidget::Toggle_OnChanged);
        toggles.emplace_back(toggle);
    }
}

void UIRadioButtonsWidget::Toggle_OnChanged(bool) {
    for (int i = 0; i < static_cast<int>(toggles.size()); ++i) {
        if (!toggles[static_cast<size_t>(i)]->IsOn() || i == currentSelected) continue;
        // Updated before the callback, so further calls for the same selection report nothing.
        currentSelected = i;
        callback.Call(i);
    }
}

}  // namespace DevMenu
