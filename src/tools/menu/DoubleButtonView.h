/*
 * Describes a widget with two captioned buttons and an action for each. The model holds captions
 * and actions, and the view copies the captions to its labels and calls the matching action on a
 * click. It has no value of its own, so unlike the value models it reflects no properties.
 */
#pragma once
#include "engine/ui/Button.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// Two buttons next to each other.
class DoubleButtonModel final : public WidgetModel {
public:
    DoubleButtonModel() : DoubleButtonModel("", {}, "", {}) {}
    // The parameters hide the members of the same name, so the initialisers below move from the
    // parameters.
    DoubleButtonModel(std::string mainButton, Engine::Action onMainButtonClick, std::string secondaryButton,
                      Engine::Action onSecondaryButtonClick)
        : WidgetModel("", false),
          onMainButtonClick(std::move(onMainButtonClick)),
          onSecondaryButtonClick(std::move(onSecondaryButtonClick)),
          mainButton(std::move(mainButton)),
          secondaryButton(std::move(secondaryButton)) {}

    // Public, as replacing an action needs no redraw. The captions are private because changing
    // them does.
    Engine::Action onMainButtonClick, onSecondaryButtonClick;
    const std::string& MainButton() const { return mainButton; }
    void SetMainButton(const std::string& value);
    const std::string& SecondaryButton() const { return secondaryButton; }
    void SetSecondaryButton(const std::string& value);

private:
    std::string mainButton, secondaryButton;
    REFLECT(DoubleButtonModel, WidgetModel)
};

class DoubleButtonView final : public ViewOf<DoubleButtonModel> {
protected:
    void ShowModel(const DoubleButtonModel& model) override;
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Label> buttonText, secondaryButtonText;
    Engine::Ref<Engine::Button> button, secondaryButton;
    REFLECT(DoubleButtonView, WidgetView, buttonText, button, secondaryButtonText, secondaryButton)
};

}  // namespace UaMenu::V2
