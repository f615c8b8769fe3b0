/*
 * Reports clicks and shows a tab's header as open or closed; a click only raises the event, and
 * the listener decides what to select.
 */
#include "tools/menu/Tab.h"

#include "engine/ui/Button.h"

namespace UaMenu::V2::Tabs {

using namespace Engine;

void Tab::OnWake() {
    for (Button* button : Owner().GetComponents<Button>()) button->Click.Add({this, [this] { OnTabClicked.Raise(this); }});
}

void Tab::SetActiveTab(bool value) {
    selected = value;
    activeState->SetActive(value);
    inactiveState->SetActive(!value);
}

void Tab::SetIcon(Sprite* icon) {
    // TabsWidget passes null for an unknown icon name or index.
    if (!icon) return;
    for (const auto& image : icons) image->sprite = icon;
}

}  // namespace UaMenu::V2::Tabs
