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
    auto& place = static_cast<RectTransform&>(button->GetTransform());
    place.SetAnchors({model.Label().empty() ? 0 : 0.5f, place.AnchorMin().y}, place.AnchorMax());
}
void ButtonView::ListenToControls() {
    button->Click.Add({this, [this] { model->onClick.Call(); }});
}

}  // namespace UaMenu::V2
