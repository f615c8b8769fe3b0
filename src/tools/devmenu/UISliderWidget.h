#pragma once
#include "engine/ui/Slider.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// A slider; the value and both ends are shown with one decimal.
class UISliderWidget final : public UIWidgetFor<SliderWidget> {
public:
    void Init(const std::string& name, float value, float minValue, float maxValue, Delegate<void(float)> setValue);
    using UIWidgetFor::Init;
    /// Without notifying listeners.
    void SetValue(float value);

protected:
    void Show(SliderWidget& widget) override;

private:
    Engine::Ref<Engine::Slider> slider;
    Engine::Ref<Engine::Label> minText, maxText, valueText;
    REFLECT(UISliderWidget, UIWidget, slider, minText, maxText, valueText)
};

}  // namespace DevMenu
