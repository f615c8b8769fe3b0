#pragma once
#include "engine/ui/EventTrigger.h"
#include "game/grinding/StickInputBase.h"

namespace Mirovane {

/// A knob that is dragged inside a round frame.
class VisibleStickInput final : public StickInputBase {
public:
    InputMode Mode() const override { return InputMode::VisibleStick; }
    void Show() override { Owner().SetActive(true); }
    void Hide() override { Owner().SetActive(false); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnDrag(const PointerEvent& event);
    void OnPointerUp();
    void ReturnKnob();

    Ref<RectTransform> knobRoot;
    Ref<EventTrigger> knobEventTrigger;
    Ref<RectTransform> knobContainer;  // its width is the stick's full range

    REFLECT(VisibleStickInput, StickInputBase, knobRoot, knobEventTrigger, knobContainer)
};

}  // namespace Mirovane
