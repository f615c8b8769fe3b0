#pragma once
#include "engine/ui/Label.h"
#include "tools/devmenu/Widget.h"

namespace DevMenu {

/// A control of the older menu. It lies on a template of the panel.
class UIWidget : public Engine::Component {
public:
    /// Whether it is made for widgets of that kind.
    virtual bool Shows(const Widget& widget) const = 0;
    virtual void Init(Widget& widget) = 0;
    void SetLabel(const std::string& text) {
        if (label) label->text = text;
        if (namePlate) namePlate->SetActive(!text.empty());
    }

private:
    Engine::Ref<Engine::Label> label;
    Engine::Ref<Engine::SceneObject> namePlate;  // seen when there is a name
    REFLECT(UIWidget, Engine::Component, label, namePlate)
};

/// A control for widgets of class W.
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
