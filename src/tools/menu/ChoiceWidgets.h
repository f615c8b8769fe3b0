/*
 * Choices by index in three forms, each a model with its view. ChoiceModel holds the options and
 * the rule for reporting; the derived models mainly give each view a type of its own, and
 * SwitchModel adds the wrapping. A view reads options and index in ShowModel and sends the user's
 * choice to the model's SetValue.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Toggle.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// One of several texts, by its index.
class ChoiceModel : public ValueModel<int> {
public:
    using OptionCallback = Engine::Delegate<void(int index, const std::string& option)>;
    using OptionList = std::vector<std::string>;

    ChoiceModel(std::string label, OptionList options, int value, Callback onChange)
        : ValueModel(std::move(label), value, std::move(onChange)), options(std::move(options)) {}

    OptionCallback onOptionChange;  // after the other one

    const OptionList& Options() const { return options; }
    // The index isn't adjusted, so a shorter list can leave it without a text until the next
    // SetValue.
    void SetOptions(OptionList value);

protected:
    /// An index without a text is shown, and kept to itself.
    void TellValue() override;

private:
    // Private, since the views must be told of a change through Show.
    OptionList options;
};

/// Chosen from a list.
class DropdownModel final : public ChoiceModel {
public:
    explicit DropdownModel(std::string label = {}, OptionList options = {}, int value = 0, Callback onIndexChange = {})
        : ChoiceModel(std::move(label), std::move(options), value, std::move(onIndexChange)) {}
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

/// Stepped through by two arrows, round and round.
class SwitchModel final : public ChoiceModel {
public:
    explicit SwitchModel(std::string label = {}, OptionList options = {}, int value = 0, Callback onIndexChange = {})
        : ChoiceModel(std::move(label), std::move(options), value, std::move(onIndexChange)) {}
    // Wraps here rather than in the view, so calling code gets the same behaviour as the arrows.
    // The constructor's value doesn't pass through this and stays as given.
    void SetValue(const int& newValue) override;
    REFLECT(SwitchModel, WidgetModel, Property(Value))
};

class SwitchView final : public ViewOf<SwitchModel> {
protected:
    void ShowModel(const SwitchModel& model) override;
    void ListenToControls() override;

private:
    // Empty if the index has no text.
    Engine::Ref<Engine::Label> value;
    Engine::Ref<Engine::Button> leftButton, rightButton;
    REFLECT(SwitchView, WidgetView, value, leftButton, rightButton)
};

/// All of them side by side.
class RadioModel final : public ChoiceModel {
public:
    explicit RadioModel(std::string label = {}, OptionList options = {}, int value = 0, Callback onChange = {})
        : ChoiceModel(std::move(label), std::move(options), value, std::move(onChange)) {}
    REFLECT(RadioModel, WidgetModel, Property(Value))
};

class RadioView final : public ViewOf<RadioModel> {
protected:
    // Also creates the toggles and listens to them, which is why ListenToControls isn't
    // overridden: their number follows the options.
    void ShowModel(const RadioModel& model) override;

private:
    void Toggle_OnChanged(bool isOn);

    // Copied once for each option that has no toggle yet; the copies are placed under toggleGroup.
    Engine::Ref<Engine::Toggle> togglePrefab;
    Engine::Ref<Engine::ToggleGroup> toggleGroup;
    // In the order of the options, so a position here is also the model's index. ShowModel adds
    // and removes at the end to keep it that way.
    std::vector<Engine::Ref<Engine::Toggle>> toggles;
    REFLECT(RadioView, WidgetView, togglePrefab, toggleGroup)
};

}  // namespace UaMenu::V2
