#pragma once
#include "tools/menu/DevContent.h"
#include "tools/menu/WidgetGroupView.h"

namespace UaMenu::V2 {

/// A value that may be none: a widget in a group of its own, none while that is folded away.
template <class T>
class NullableWidget {
public:
    NullableWidget(const std::string& label, bool nullAtStart, ModelPtr<T> widgetModel, Engine::Action onChange, int tabIndex = -1)
        : widget(std::move(widgetModel)) {
        const auto tell = [onChange] { onChange.Call(); };
        group =
            DevContent::Instance()->AddWidget(std::make_shared<WidgetGroupModel>(label, nullAtStart, [tell](bool) { tell(); }), tabIndex);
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
