/*
 * Controls of the older menu, one class for each type of widget. Shows tells whether a control
 * fits a widget; the inherited Init then sets the label, casts the widget to the control's type
 * without a check and calls Show. So Init may only be given a widget for which Shows returned
 * true. The Show overrides fill in the remaining parts and listen to them.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

class UISeparatorWidget final : public UIWidgetFor<SeparatorWidget> {
protected:
    // Init has set the label by now, and a separator has nothing else to fill in.
    void Show(SeparatorWidget&) override {}
    REFLECT(UISeparatorWidget, UIWidget)
};

class UIButtonWidget final : public UIWidgetFor<ButtonWidget> {
protected:
    void Show(ButtonWidget& widget) override;

private:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Label> buttonText;
    REFLECT(UIButtonWidget, UIWidget, button, buttonText)
};

/// A switch that says on and off.
class UITumblerWidget final : public UIWidgetFor<TumblerWidget> {
protected:
    void Show(TumblerWidget& widget) override;

private:
    void SetEnabled(bool value);

    // The state on screen: taken from widget.IsOn in Show, then flipped by clicks without being
    // written back to the widget.
    bool isEnabled = false;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> background;
    Engine::Ref<Engine::SceneObject> onIndicator, offIndicator;
    Engine::Color onColor, offColor;
    REFLECT(UITumblerWidget, UIWidget, button, background, onIndicator, offIndicator, onColor, offColor)
};

/// A number between two others, all three with one decimal.
class UISliderWidget final : public UIWidgetFor<SliderWidget> {
public:
    // Sets up the slider without needing a SliderWidget; Show comes through here too. This
    // overload would hide the inherited Init(Widget&), hence the using line below.
    void Init(const std::string& name, float value, float minValue, float maxValue, Delegate<void(float)> setValue);
    using UIWidgetFor::Init;
    /// Tells nobody.
    void SetValue(float value);

protected:
    void Show(SliderWidget& widget) override;

private:
    Engine::Ref<Engine::Slider> slider;
    Engine::Ref<Engine::Label> minText, maxText, valueText;
    REFLECT(UISliderWidget, UIWidget, slider, minText, maxText, valueText)
};

class UIInputWidget final : public UIWidgetFor<InputWidget> {
protected:
    void Show(InputWidget& widget) override;

private:
    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::Label> placeholder;
    REFLECT(UIInputWidget, UIWidget, inputField, placeholder)
};

}  // namespace DevMenu
