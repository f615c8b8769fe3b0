/*
 * Puts a button model on screen and passes clicks to the model's onClick.
 */
#include "tools/menu/ButtonView.h"

namespace UaMenu::V2 {

using Engine::RectTransform;

void ButtonModel::SetButton(const std::string& value) {
    button = value;
    Show();
}

void ButtonView::ShowModel(const ButtonModel& model) {
    buttonText->text = model.Button();
    // Without a label it uses the whole row.
    auto& rect = static_cast<RectTransform&>(button->GetTransform());
    // Only the left edge moves: to 0 without a label, or to 0.5 to leave the left half to the
    // label.
    rect.SetAnchors({model.Label().empty() ? 0 : 0.5f, rect.AnchorMin().y}, rect.AnchorMax());
}
void ButtonView::ListenToControls() {
    button->Click.Add({this, [this] { model->onClick.Call(); }});
}

}  // namespace UaMenu::V2
