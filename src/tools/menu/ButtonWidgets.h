/*
 * Models and views for a single button, a pair of buttons and a heading. A model holds the texts
 * and actions; its view copies the texts to the screen in ShowModel and adds its click listeners
 * in ListenToControls. Texts are private and change through setters that call Show, while actions
 * are public, as nothing on screen depends on them.
 */
#pragma once
#include "engine/ui/Button.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A button, with a name beside it if need be.
class ButtonModel final : public WidgetModel {
public:
    ButtonModel() : ButtonModel("", "", {}) {}
    ButtonModel(std::string label, std::string button, Engine::Action onClick)
        : WidgetModel(std::move(label), false), onClick(std::move(onClick)), button(std::move(button)) {}

    // Looked up by the view at each click, so a new action counts from the next click on.
    Engine::Action onClick;
    const std::string& Button() const { return button; }
    void SetButton(const std::string& value);

private:
    // Has to go through SetButton after construction; otherwise the screen would keep the old
    // text.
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

/// Two buttons side by side.
class DoubleButtonModel final : public WidgetModel {
public:
    DoubleButtonModel() : DoubleButtonModel("", {}, "", {}) {}
    // Text and action come in pairs, the main button first. The label stays empty, since the pair
    // has no name of its own.
    DoubleButtonModel(std::string mainButton, Engine::Action onMainButtonClick, std::string secondaryButton,
                      Engine::Action onSecondaryButtonClick)
        : WidgetModel("", false),
          onMainButtonClick(std::move(onMainButtonClick)),
          onSecondaryButtonClick(std::move(onSecondaryButtonClick)),
          mainButton(std::move(mainButton)),
          secondaryButton(std::move(secondaryButton)) {}

    // Each belongs to the text of the same button, but can be replaced separately and without
    // Show.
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

/// A heading.
class SeparatorModel final : public WidgetModel {
public:
    // The label is all the content there is, so it is passed straight to the base class.
    explicit SeparatorModel(std::string label = {}) : WidgetModel(std::move(label), false) {}
    REFLECT(SeparatorModel, WidgetModel)
};

class SeparatorView final : public ViewOf<SeparatorModel> {
protected:
    // A heading has no parts besides its label, so nothing is left to fill in.
    void ShowModel(const SeparatorModel&) override {}
    REFLECT(SeparatorView, WidgetView)
};

}  // namespace UaMenu::V2
