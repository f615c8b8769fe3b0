#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Engine {

/// The appearance of a message box: the component on its template.
class MessageBoxView : public Component {
public:
    Ref<Label> title;
    Ref<Label> text;
    std::vector<Ref<Button>> buttons;
    Ref<Button> shade;  // covers everything outside the panel
    Ref<RectTransform> panel;

    REFLECT(MessageBoxView, Component, title, text, buttons, shade, panel)
};

}  // namespace Engine
