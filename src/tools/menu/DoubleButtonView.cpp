/*
 * Shows the captions of a two-button model and passes clicks on to its actions.
 */
#include "tools/menu/DoubleButtonView.h"

namespace UaMenu::V2 {

void DoubleButtonModel::SetMainButton(const std::string& value) {
    // Show follows the assignment, so that the view gets the new caption.
    mainButton = value;
    Show();
}
void DoubleButtonModel::SetSecondaryButton(const std::string& value) {
    secondaryButton = value;
    Show();
}

void DoubleButtonView::ShowModel(const DoubleButtonModel& model) {
    buttonText->text = model.MainButton();
    secondaryButtonText->text = model.SecondaryButton();
}
void DoubleButtonView::ListenToControls() {
    // The action is looked up at the time of the click, so replacing it in the model takes effect
    // without listening again.
    button->Click.Add({this, [this] { model->onMainButtonClick.Call(); }});
    secondaryButton->Click.Add({this, [this] { model->onSecondaryButtonClick.Call(); }});
}

}  // namespace UaMenu::V2
