/*
 * A button's model and the view that displays it. The view reads the model in ShowModel and calls
 * its onClick on a click.
 */
#pragma once
#include "engine/ui/Button.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A button, optionally with a label next to it.
class ButtonModel final : public WidgetModel {
public:
    ButtonModel() : ButtonModel("", "", {}) {}
    ButtonModel(std::string label, std::string button, Engine::Action onClick)
        : WidgetModel(std::move(label), false), onClick(std::move(onClick)), button(std::move(button)) {}

    // Can be replaced without calling Show, since the view looks it up at each click.
    Engine::Action onClick;
    const std::string& Button() const { return button; }
    void SetButton(const std::string& value);

private:
    // Changed only through SetButton, because a new text has to be followed by Show.
    std::string button;
    REFLECT(ButtonModel, WidgetModel)
};

class ButtonView final : public ViewOf<ButtonModel> {
protected:
    void ShowModel(const ButtonModel& model) override;
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Label> buttonText;
    Engine::Ref<Engine::Button> button;
    REFLECT(ButtonView, WidgetView, buttonText, button)
};

}  // namespace UaMenu::V2
