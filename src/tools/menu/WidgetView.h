#pragma once
#include "engine/ui/Label.h"
#include "tools/menu/WidgetModel.h"

namespace UaMenu::V2 {

/// What one sees of a widget. It lies on a template of the menu, and brings what is done there to its model.
class WidgetView : public Engine::Component {
public:
    /// Shows a model from now on. One of another kind is ignored.
    virtual void Init(WidgetModel& model) = 0;
    /// Shows the model as it is now; nobody is told of that.
    virtual void Show() = 0;
    void SetOutline(const Engine::Color& color, float width);

protected:
    void ShowLabel(const std::string& text);

private:
    Engine::Ref<Engine::Label> label;

    REFLECT(WidgetView, Engine::Component, label)
};

/// A view for models of class M.
template <class M>
class ViewOf : public WidgetView {
public:
    void Init(WidgetModel& any) final {
        auto* mine = dynamic_cast<M*>(&any);
        if (!mine) return;
        const bool isFirst = !model;
        model = mine;
        any.widgetInstance = this;
        if (isFirst) ListenToControls();
        Show();
    }
    void Show() final {
        if (!model) return;
        ShowLabel(model->Label());
        ShowModel(*model);
    }

protected:
    virtual void ShowModel(const M& model) = 0;
    /// Once, when there is a model to tell. The controls live as long as the view.
    virtual void ListenToControls() {}

    Engine::Ref<M> model;
};

}  // namespace UaMenu::V2
