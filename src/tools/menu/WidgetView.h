#pragma once
#include "engine/ui/Label.h"
#include "tools/menu/WidgetModel.h"

namespace UaMenu::V2 {

/// The view of a widget. It belongs to a template of the menu, and passes input on to its model.
class WidgetView : public Engine::Component {
public:
    /// Sets the model to display; ignored if it has another type.
    virtual void Init(WidgetModel& model) = 0;
    /// Displays the model's current state, without notifying listeners.
    virtual void Show() = 0;
    void SetOutline(const Engine::Color& color, float width);

protected:
    void ShowLabel(const std::string& text);

private:
    Engine::Ref<Engine::Label> label;

    REFLECT(WidgetView, Engine::Component, label)
};

/// Base class of views for models of type M.
template <class M>
class ViewOf : public WidgetView {
public:
    void Init(WidgetModel& newModel) final {
        auto* typedModel = dynamic_cast<M*>(&newModel);
        if (!typedModel) return;
        const bool isFirst = !model;
        model = typedModel;
        newModel.widgetInstance = this;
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
    /// Called once, when the model is set. The controls live as long as the view.
    virtual void ListenToControls() {}

    Engine::Ref<M> model;
};

}  // namespace UaMenu::V2
