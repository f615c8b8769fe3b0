#pragma once
#include "engine/ui/EventTrigger.h"
#include "game/grinding/StickInputBase.h"

namespace Mirovane {

/// An invisible stick covering its touch zone; its centre is where the finger first touched.
class InvisibleStickInput final : public StickInputBase {
public:
    InputMode Mode() const override { return InputMode::InvisibleStick; }
    void Show() override { SetEnabled(true); }
    void Hide() override { SetEnabled(false); }

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    void BeginTouch() override;

private:
    Ref<EventTrigger> touchZoneEventTrigger;
    Vector2 startMousePosition{0, 0};  // in pixels

    REFLECT(InvisibleStickInput, StickInputBase, touchZoneEventTrigger)
};

}  // namespace Mirovane
