#pragma once
#include "engine/ui/EventTrigger.h"
#include "meta/ParkEvents.h"

namespace Modules::Meta {

/// Notifies a park when a finger touches it and when it is lifted.
class ParkTouchZone : public Component {
public:
    // Each only raises its event if the other one was last.
    void BeginTouch();
    void EndTouch();

protected:
    void OnEnable() override;
    void OnDisable() override;
    virtual ParkEvents& Events() = 0;

    Ref<EventTrigger> touchZoneEventTrigger;

private:
    bool isTouching = false;
};

}  // namespace Modules::Meta
