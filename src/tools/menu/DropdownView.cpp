/*
 * Shows a dropdown model and passes the chosen index back to it.
 */
#include "tools/menu/DropdownView.h"

namespace UaMenu::V2 {

using namespace Engine;

void DropdownView::ShowModel(const DropdownModel& model) {
    // Options are replaced only if they differ, and before the value, which is an index into them.
    if (dropdown->options != model.Options()) dropdown->SetOptions(model.Options());
    dropdown->SetValue(model.Value(), true);
}

void DropdownView::ListenToControls() {
    dropdown->Changed.Add({this, [this](int index) { model->SetValue(index); }});
}

}  // namespace UaMenu::V2
