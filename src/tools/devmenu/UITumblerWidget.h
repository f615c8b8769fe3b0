/*
 * Declares a switch that shows its state with two indicators and a background colour.
 */
#pragma once
#include "engine/ui/Button.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// An on/off switch.
class UITumblerWidget final : public UIWidgetFor<TumblerWidget> {
protected:
    void Show(TumblerWidget& widget) override;

private:
    // Updates the state and its display together, without calling the widget's callback.
    void SetEnabled(bool value);

    bool isEnabled = false;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> background;
    Engine::Ref<Engine::SceneObject> onIndicator, offIndicator;
    Engine::Color onColor, offColor;
    REFLECT(UITumblerWidget, UIWidget, button, background, onIndicator, offIndicator, onColor, offColor)
};

}  // namespace DevMenu
