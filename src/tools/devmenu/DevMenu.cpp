/*
 * Creates the control for a widget from the first prefab that can show it, and links the two.
 */
#include "tools/devmenu/DevMenu.h"

namespace DevMenu {

using namespace Engine;

void DevMenu::OnWake() {
    buttonClose->Click.Add({this, [this] { OnClose.Raise(); }});
}

void DevMenu::Add(Widget& widget) {
    const auto prefab = std::find_if(widgetPrefabs.begin(), widgetPrefabs.end(), [&](const auto& each) { return each->Shows(widget); });
    if (prefab == widgetPrefabs.end()) throw NotImplementedError("The menu cannot show " + widget.Label);
    UIWidget* control = Instantiate(prefab->Get(), widgetsParent);
    control->Init(widget);
    // BaseDevContent::GetWidget returns null for this widget until this link is set.
    widget.SetInstantiatedWidget(&control->Owner());
}

void DevMenu::SetOpacity(float value) {
    // The image is optional; without it the value has no effect.
    if (menuOpacityImage) menuOpacityImage->color.a = value;
}

}  // namespace DevMenu
