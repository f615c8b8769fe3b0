/*
 * Pairs a model of a number, its limits and a whole-number flag with a view made of a slider and a
 * text. Each setter of a limit or the flag stores the new setting and shows the model again,
 * without touching the number itself; movements of the slider come back to the model through
 * ListenToControls.
 */
#pragma once
#include "engine/ui/Slider.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A number between two limits. The value may be outside them until the knob is moved.
class SliderModel final : public ValueModel<float> {
public:
    // wholeNumbers comes after onChange, so a caller that sets it must pass a callback too.
    explicit SliderModel(std::string label = {}, float min = 0, float max = 1, float value = 0, Callback onChange = {},
                         bool wholeNumbers = false)
        : ValueModel(std::move(label), value, std::move(onChange)), minValue(min), maxValue(max), wholeNumbers(wholeNumbers) {}

    float Min() const { return minValue; }
    void SetMin(float value);
    float Max() const { return maxValue; }
    void SetMax(float value);
    bool WholeNumbers() const { return wholeNumbers; }
    void SetWholeNumbers(bool value);

private:
    float minValue, maxValue;
    bool wholeNumbers;
    REFLECT(SliderModel, WidgetModel, Property(Min), Property(Max), Property(Value), Property(WholeNumbers))
};

class SliderView final : public ViewOf<SliderModel> {
protected:
    void ShowModel(const SliderModel& model) override;
    void ListenToControls() override;

private:
    void ShowValue();

    Engine::Ref<Engine::Label> currentValue;
    Engine::Ref<Engine::Slider> slider;
    REFLECT(SliderView, WidgetView, currentValue, slider)
};

}  // namespace UaMenu::V2
