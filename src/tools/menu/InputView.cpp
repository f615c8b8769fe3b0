/*
 * Converts between the text of an input field and typed model values, and redraws the field after
 * editing so that rejected text disappears.
 */
#include "tools/menu/InputView.h"

#include "engine/base/Text.h"

namespace UaMenu::V2 {

using namespace Engine;

void IntInputModel::SetText(const std::string& text) {
    if (const auto number = ParseInt(text)) SetValue(*number);
}

std::string FloatInputModel::Text() const { return FormatRoundTrip(Value()); }
void FloatInputModel::SetText(const std::string& text) {
    const auto number = ParseFloat(text);
    // Text that gives nearly the same number is ignored, so finishing an edit without a real
    // change doesn't set the value.
    if (number && !Approximately(*number, Value())) SetValue(*number);
}

void InputView::ShowModel(const IInputModel& model) {
    // The cast gives null for text and float models, which turns the integer mode off.
    inputField->isInteger = dynamic_cast<const IntInputModel*>(&model);
    inputField->SetText(model.Text(), true);
    placeholder->text = model.Placeholder();
}

void InputView::ListenToControls() { inputField->Ended.Add(this, &InputView::InputField_OnEnded); }

void InputView::InputField_OnEnded(const std::string& text) {
    model->SetText(text);
    Show();  // normalised, or the previous value
}

}  // namespace UaMenu::V2
