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

void SliderView::ShowValue() {
    const float rounding = slider->max - slider->min > 10 ? 10.0f : 100.0f;
    currentValue->text = FormatGeneral(std::round(slider->Value() * rounding) / rounding, 6);
}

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
                             if (!Approximately(value, model->Value())) model->SetValue(value);
                         }});
}

}  // namespace UaMenu::V2
