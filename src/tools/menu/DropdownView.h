/*
 * Combines a choice model with a view that shows it as a dropdown; the chosen index is its value.
 */
#pragma once
#include "engine/ui/Dropdown.h"
#include "tools/menu/ChoiceModel.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A choice from a dropdown list.
class DropdownModel final : public ChoiceModel {
public:
    explicit DropdownModel(std::string label = {}, OptionList options = {}, int value = 0, Callback onIndexChange = {})
        : ChoiceModel(std::move(label), std::move(options), value, std::move(onIndexChange)) {}
    // Only the index is reflected here, not the options, so its meaning depends on their order.
    REFLECT(DropdownModel, WidgetModel, Property(Value))
};

class DropdownView final : public ViewOf<DropdownModel> {
protected:
    void ShowModel(const DropdownModel& model) override;
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Dropdown> dropdown;
    REFLECT(DropdownView, WidgetView, dropdown)
};

}  // namespace UaMenu::V2
