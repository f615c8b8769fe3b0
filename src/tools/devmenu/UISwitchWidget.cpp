/*
 * Shows one item at a time and lets two arrows step through them.
 */
#include "tools/devmenu/UISwitchWidget.h"

namespace DevMenu {

using namespace Engine;

void UISwitchWidget::Show(SwitchWidget& widget) {
    if (widget.Items.empty()) return;
    // With three items, 7 becomes 2 and -1 becomes 0. An empty list would give an upper limit of
    // -1, hence the check above.
    current = std::clamp(widget.CurrentIndex, 0, static_cast<int>(widget.Items.size()) - 1);
    selectedItem->text = widget.Items[static_cast<size_t>(current)];
    leftButton->Click.Add({&widget, [this, &widget] { Step(widget, -1); }});
    rightButton->Click.Add({&widget, [this, &widget] { Step(widget, 1); }});
}

void UISwitchWidget::Step(const SwitchWidget& widget, int by) {
    const int count = static_cast<int>(widget.Items.size());
    // With three items, a step right from 2 gives (2 + 1 + 3) % 3 = 0.
    current = (current + by + count) % count;
    const std::string& item = selectedItem->text = widget.Items[static_cast<size_t>(current)];
    widget.OnChange.Call(current, item);
    widget.OnValueChange.Call(item);
    widget.OnIndexChange.Call(current);
}

}  // namespace DevMenu
