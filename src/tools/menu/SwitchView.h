/*
 * Pairs a choice whose SetValue wraps round at both ends with a view of a text and two arrow
 * buttons. The view simply asks for the value one below or one above; the model decides where that
 * ends up.
 */
#pragma once
#include "engine/ui/Button.h"
#include "tools/menu/ChoiceModel.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A choice stepped through with two arrows, in a loop.
class SwitchModel final : public ChoiceModel {
public:
    explicit SwitchModel(std::string label = {}, OptionList options = {}, int value = 0, Callback onIndexChange = {})
        : ChoiceModel(std::move(label), std::move(options), value, std::move(onIndexChange)) {}
    // With no options there is nothing to wrap to, so the value passes on unchanged.
    void SetValue(const int& newValue) override;
    REFLECT(SwitchModel, WidgetModel, Property(Value))
};

class SwitchView final : public ViewOf<SwitchModel> {
protected:
    void ShowModel(const SwitchModel& model) override;
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Label> value;
    Engine::Ref<Engine::Button> leftButton, rightButton;
    REFLECT(SwitchView, WidgetView, value, leftButton, rightButton)
};

}  // namespace UaMenu::V2
