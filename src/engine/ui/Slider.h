#pragma once
#include "engine/ui/Pointer.h"

namespace Engine {

/// Sets a number by dragging a knob along a bar, left to right.
class Slider : public CanvasElement, public PointerDownHandler, public PointerBeginDragHandler, public PointerDragHandler {
public:
    float min = 0;
    float max = 1;
    bool wholeNumbers = false;
    bool interactable = true;
    Ref<RectTransform> fill;  // stretches up to the value
    Ref<RectTransform> knob;  // moves with the value; has the same parent as `fill`
    Event<float> Changed;

    float Value() const { return std::max(min, std::min(max, value)); }
    /// Clamped to the range. Raises Changed if the value is new, unless `silently` is set.
    void SetValue(float value, bool silently = false);

    void OnPointerDown(const PointerEvent& event) override { Follow(event); }
    void OnPointerBeginDrag(const PointerEvent&) override {}  // so that a list around it doesn't scroll
    void OnPointerDrag(const PointerEvent& event) override { Follow(event); }

protected:
    void OnEnable() override;

private:
    void Follow(const PointerEvent& event);
    void ShowValue();
    float value = 0;

    REFLECT(Slider, CanvasElement, min, max, wholeNumbers, interactable, fill, knob, value)
};

}  // namespace Engine
