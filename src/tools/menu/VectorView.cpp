/*
 * Converts between numbers and the text of the input fields, and cuts drag distances into whole
 * steps.
 */
#include "tools/menu/VectorView.h"

#include "engine/base/Text.h"

namespace UaMenu::V2 {

using namespace Engine;

void VectorFields::ShowValue(size_t index, float value) const { inputFields[index]->SetText(FormatGeneral(value, 7), true); }

float VectorFields::Value(size_t index) const { return ParseFloat(inputFields[index]->Text()).value_or(0.0f); }

float VectorFields::TakeWholeSteps(float& dragDistance) const {
    const float steps = std::trunc(dragDistance / dragStep * 1.0001f);  // compensates for rounding errors
    // With a step of 0.1, a distance of 0.25 returns 0.2 and leaves 0.05; -0.25 returns -0.2 and
    // leaves -0.05.
    dragDistance -= steps * dragStep;
    return steps * dragStep;
}

}  // namespace UaMenu::V2
