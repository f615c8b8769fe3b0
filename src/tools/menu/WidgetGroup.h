/*
 * Groups widgets under a header that folds them away, and builds on that a value that may be none.
 * The header's click goes from the view to the model's SetIsCollapsed, which shows the new state
 * and calls onChange. A group has to be added to the menu before widgets are added to it, since
 * they are placed in the container of its view.
 */
#pragma once
#include "tools/menu/DevContent.h"
#include "tools/menu/Foldable.h"

namespace UaMenu::V2 {

/// Widgets that fold away together.
class WidgetGroupModel final : public WidgetModel {
public:
    using Callback = Engine::Delegate<void(bool isCollapsed)>;
    explicit WidgetGroupModel(std::string label = {}, bool isCollapsed = false, Callback onChange = {})
        : WidgetModel(std::move(label), false), onChange(std::move(onChange)), isCollapsed(isCollapsed) {}

    Callback onChange;
    bool IsCollapsed() const { return isCollapsed; }
    void SetIsCollapsed(bool value);
    /// None while the group itself has not been added.
    template <class T>
    ModelPtr<T> AddWidget(ModelPtr<T> widget);

private:
    Engine::Transform* Container() const;

    bool isCollapsed;
    REFLECT(WidgetGroupModel, WidgetModel)
};

class WidgetGroupView final : public ViewOf<WidgetGroupModel> {
public:
    Engine::Transform* Container() const { return container; }
    // Active means open, the reverse of the flag in the model.
    void SetActive(bool state) { model->SetIsCollapsed(!state); }

protected:
    void ShowModel(const WidgetGroupModel& model) override { group.SetOpen(!model.IsCollapsed()); }
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Button> header;
    Engine::Ref<Engine::Transform> container;
    Foldable group;
    REFLECT(WidgetGroupView, WidgetView, header, container, group)
};

template <class T>
ModelPtr<T> WidgetGroupModel::AddWidget(ModelPtr<T> widget) {
    Engine::Transform* container = Container();
    return container ? DevContent::Instance()->AddWidget(std::move(widget), *container) : nullptr;
}

/// A value that may be none: a widget in a group of its own, none while that is folded away.
template <class T>
class NullableWidget {
public:
    NullableWidget(const std::string& label, bool nullAtStart, ModelPtr<T> widgetModel, Engine::Action onChange, int tabIndex = -1)
        : widget(std::move(widgetModel)) {
        // Captures the callback by value and not this, so it stays usable apart from this object.
        const auto tell = [onChange] { onChange.Call(); };
        // Added first, because the AddWidget call below needs the group's container.
        group =
            DevContent::Instance()->AddWidget(std::make_shared<WidgetGroupModel>(label, nullAtStart, [tell](bool) { tell(); }), tabIndex);
        // Edits of the widget and folding of the group both reach the same callback.
        widget->onWidgetValueChanged.Add(tell);
        group->AddWidget(widget);
    }

    /// None while it is folded away.
    T* TryGetWidget() const { return group->IsCollapsed() ? nullptr : widget.get(); }

private:
    ModelPtr<WidgetGroupModel> group;
    ModelPtr<T> widget;
};

}  // namespace UaMenu::V2
