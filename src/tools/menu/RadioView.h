/*
 * Pairs a model holding options and the index of the chosen one with a view that makes a toggle
 * for each. SetOptions replaces the list and shows the model again; a toggle's change travels back
 * through the view to the model's value.
 */
#pragma once
#include "engine/ui/Toggle.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A choice from options shown side by side.
class RadioModel final : public ValueModel<int> {
public:
    using OptionList = std::vector<std::string>;

    explicit RadioModel(std::string label = {}, OptionList options = {}, int value = 0, Callback onChange = {})
        : ValueModel(std::move(label), value, std::move(onChange)), options(std::move(options)) {}

    const OptionList& Options() const { return options; }
    void SetOptions(OptionList value);

private:
    OptionList options;
    // The options aren't listed, so serializing by reflection leaves them to the code that builds
    // the model.
    REFLECT(RadioModel, WidgetModel, Property(Value))
};

class RadioView final : public ViewOf<RadioModel> {
protected:
    void ShowModel(const RadioModel& model) override;

private:
    void Toggle_OnChanged(bool isOn);

    Engine::Ref<Engine::Toggle> togglePrefab;
    Engine::Ref<Engine::ToggleGroup> toggleGroup;
    std::vector<Engine::Ref<Engine::Toggle>> toggles;
    REFLECT(RadioView, WidgetView, togglePrefab, toggleGroup)
};

}  // namespace UaMenu::V2
