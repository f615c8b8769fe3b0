/*
 * Steps through the options with two buttons and shows the text of the chosen one.
 */
#include "tools/menu/SwitchView.h"

namespace UaMenu::V2 {

using namespace Engine;

void SwitchModel::SetValue(const int& newValue) {
    const int count = static_cast<int>(Options().size());
    if (count == 0) return ChoiceModel::SetValue(newValue);
    // An overshoot lands on the opposite end however large it is: with 3 options, -1 gives 2,
    // while 3 and 7 both give 0.
    ChoiceModel::SetValue(newValue < 0 ? count - 1 : newValue >= count ? 0 : newValue);
}

void SwitchView::ShowModel(const SwitchModel& model) {
    const auto index = static_cast<size_t>(model.Value());
    // An index outside the list, negative included, shows an empty text.
    value->text = index < model.Options().size() ? model.Options()[index] : "";
}

void SwitchView::ListenToControls() {
    leftButton->Click.Add({this, [this] { model->SetValue(model->Value() - 1); }});
    rightButton->Click.Add({this, [this] { model->SetValue(model->Value() + 1); }});
}

}  // namespace UaMenu::V2
