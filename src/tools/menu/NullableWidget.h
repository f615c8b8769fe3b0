#pragma once
#include "tools/menu/DevContent.h"
#include "tools/menu/WidgetGroupView.h"

namespace UaMenu::V2 {

/// An optional value: a widget in its own group, which has no value while the group is collapsed.
template <class T>
class NullableWidget {
public:
    NullableWidget(const std::string& label, bool nullAtStart, ModelPtr<T> widgetModel, Engine::Action onChange, int tabIndex = -1)
        : widget(std::move(widgetModel)) {
        const auto notify = [onChange] { onChange.Call(); };
        group = DevContent::Instance()->AddWidget(std::make_shared<WidgetGroupModel>(label, nullAtStart, [notify](bool) { notify(); }),
                                                  tabIndex);
        widget->onWidgetValueChanged.Add(notify);
        group->AddWidget(widget);
    }

    /// Null while the group is collapsed.
    T* TryGetWidget() const { return group->IsCollapsed() ? nullptr : widget.get(); }

private:
    ModelPtr<WidgetGroupModel> group;
    ModelPtr<T> widget;
};

}  // namespace UaMenu::V2
