/*
 * Links the group's model and view: the header flips the model's state, and the model finds its
 * container through the view.
 */
#include "tools/menu/WidgetGroupView.h"

namespace UaMenu::V2 {

void WidgetGroupModel::SetIsCollapsed(bool value) {
    isCollapsed = value;
    // The flag is already set here, so the callback reads the new state; it isn't called while
    // there is no view.
    if (Show()) onChange.Call(value);
}

Engine::Transform* WidgetGroupModel::Container() const {
    auto* view = dynamic_cast<WidgetGroupView*>(widgetInstance.Get());
    return view ? view->Container() : nullptr;
}

void WidgetGroupView::ListenToControls() {
    header->Click.Add({this, [this] { SetActive(model->IsCollapsed()); }});
}

}  // namespace UaMenu::V2
