#pragma once
#include "engine/ui/Pointer.h"

namespace Engine {

/// A number set by a knob on a bar, from left to right.
class Slider : public CanvasElement, public PointerDownHandler, public PointerDragHandler {
public:
    float min = 0;
    float max = 1;
    bool wholeNumbers = false;
    bool interactable = true;
    Ref<RectTransform> fill;  // its right end moves
    Ref<RectTransform> knob;  // moves whole; both lie in the same room
    Event<float> Changed;

    float Value() const { return value; }
    /// Kept between the ends. Tells its listeners when that is a change, unless it is done silently.
    void SetValue(float value, bool silently = false);

    void OnPointerDown(const PointerEvent& event) override { Follow(event); }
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
