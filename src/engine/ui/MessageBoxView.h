#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Engine {

/// What a message box looks like: the component on its template.
class MessageBoxView : public Component {
public:
    Ref<Label> title;
    Ref<Label> text;
    std::vector<Ref<Button>> buttons;
    Ref<Button> shade;  // everything beside the panel
    Ref<RectTransform> panel;

    REFLECT(MessageBoxView, Component, title, text, buttons, shade, panel)
};

}  // namespace Engine
