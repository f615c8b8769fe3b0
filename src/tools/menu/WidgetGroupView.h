/*
 * Pairs a model that remembers whether a group is folded with a view that opens or closes it. A
 * click on the header sets the model's flag, which is shown through Foldable and then reported by
 * onChange. New widgets go through DevContent into the container of the group's own view, so that
 * view has to exist first.
 */
#pragma once
#include "tools/menu/DevContent.h"
#include "tools/menu/Foldable.h"

namespace UaMenu::V2 {

/// Widgets that can be collapsed together.
class WidgetGroupModel final : public WidgetModel {
public:
    using Callback = Engine::Delegate<void(bool isCollapsed)>;
    explicit WidgetGroupModel(std::string label = {}, bool isCollapsed = false, Callback onChange = {})
        : WidgetModel(std::move(label), false), onChange(std::move(onChange)), isCollapsed(isCollapsed) {}

    Callback onChange;
    bool IsCollapsed() const { return isCollapsed; }
    void SetIsCollapsed(bool value);
    /// Null if the group itself hasn't been added yet.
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
    // True opens the group, so the flag passes on inverted.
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

}  // namespace UaMenu::V2
