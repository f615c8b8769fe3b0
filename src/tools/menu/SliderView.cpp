/*
 * Copies the model's limits and value to a slider, and sends the slider's changes back to the
 * model.
 */
#include "tools/menu/SliderView.h"

#include "engine/base/Text.h"

namespace UaMenu::V2 {

using namespace Engine;

void SliderModel::SetMin(float value) {
    minValue = value;
    Show();
}
void SliderModel::SetMax(float value) {
    maxValue = value;
    Show();
}
void SliderModel::SetWholeNumbers(bool value) {
    wholeNumbers = value;
    Show();
}

// The text comes from the slider rather than the model, so it matches the knob when the two
// differ.
void SliderView::ShowValue() { currentValue->text = FormatGeneral(slider->Value(), 7); }

void SliderView::ShowModel(const SliderModel& model) {
    slider->min = model.Min();
    slider->max = model.Max();
    slider->wholeNumbers = model.WholeNumbers();
    slider->SetValue(model.Value(), true);
    ShowValue();
}

void SliderView::ListenToControls() {
    slider->Changed.Add({this, [this](float value) {
                             ShowValue();
                             // A change that only repeats the model's value, give or take
                             // rounding, isn't sent back.
                             if (!Approximately(value, model->Value())) model->SetValue(value);
                         }});
}

}  // namespace UaMenu::V2
