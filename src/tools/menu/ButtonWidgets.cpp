/*
 * Displays models with one or two buttons and passes clicks to their actions. The setters store
 * the text before calling Show, so a view that reads the model then finds the new one.
 */
#include "tools/menu/ButtonWidgets.h"

namespace UaMenu::V2 {

void ButtonModel::SetButton(const std::string& value) {
    button = value;
    Show();
}

void ButtonView::ShowModel(const ButtonModel& model) { buttonText->text = model.Button(); }
void ButtonView::ListenToControls() {
    button->Click.Add({this, [this] { model->onClick.Call(); }});
}

void DoubleButtonModel::SetMainButton(const std::string& value) {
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
    // The action is looked up in the model at each click, so replacing it needs no new listener.
    button->Click.Add({this, [this] { model->onMainButtonClick.Call(); }});
    secondaryButton->Click.Add({this, [this] { model->onSecondaryButtonClick.Call(); }});
}

}  // namespace UaMenu::V2
