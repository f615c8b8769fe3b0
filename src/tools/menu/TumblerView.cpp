/*
 * Copies the model's value to a toggle, and the toggle's changes back to the model.
 */
#include "tools/menu/TumblerView.h"

namespace UaMenu::V2 {

using namespace Engine;

void TumblerView::ShowModel(const TumblerModel& model) { button->SetOn(model.Value(), true); }
void TumblerView::ListenToControls() {
    button->Changed.Add({this, [this](bool isOn) { model->SetValue(isOn); }});
}

}  // namespace UaMenu::V2
