/*
 * A text field that reports its text when editing ends; the default value is just a hint, not
 * input.
 */
#pragma once
#include "engine/ui/InputField.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

class UIInputWidget final : public UIWidgetFor<InputWidget> {
protected:
    void Show(InputWidget& widget) override;

private:
    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::Label> placeholder;
    REFLECT(UIInputWidget, UIWidget, inputField, placeholder)
};

}  // namespace DevMenu
