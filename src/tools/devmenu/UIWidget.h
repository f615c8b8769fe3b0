#pragma once
#include "engine/ui/Label.h"
#include "tools/devmenu/Widget.h"

namespace DevMenu {

/// Base class of the older menu's controls; each belongs to a template of the panel.
class UIWidget : public Engine::Component {
public:
    /// True if it can display this type of widget.
    virtual bool Shows(const Widget& widget) const = 0;
    virtual void Init(Widget& widget) = 0;
    void SetLabel(const std::string& text) {
        if (label) label->text = text;
        if (labelRoot) labelRoot->SetActive(!text.empty());
    }

private:
    Engine::Ref<Engine::Label> label;
    Engine::Ref<Engine::SceneObject> labelRoot;  // hidden if the widget has no label
    REFLECT(UIWidget, Engine::Component, label, labelRoot)
};

/// Base class of controls for widgets of type W.
template <class W>
class UIWidgetFor : public UIWidget {
public:
    bool Shows(const Widget& widget) const final { return dynamic_cast<const W*>(&widget); }
    void Init(Widget& widget) final {
        SetLabel(widget.Label);
        Show(static_cast<W&>(widget));
    }

protected:
    virtual void Show(W& widget) = 0;
};

}  // namespace DevMenu
