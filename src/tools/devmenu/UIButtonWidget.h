/*
 * A button with a caption; Show fills in the text and connects the click to the widget's callback.
 */
#pragma once
#include "engine/ui/Button.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

class UIButtonWidget final : public UIWidgetFor<ButtonWidget> {
protected:
    void Show(ButtonWidget& widget) override;

private:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Label> buttonText;
    REFLECT(UIButtonWidget, UIWidget, button, buttonText)
};

}  // namespace DevMenu
