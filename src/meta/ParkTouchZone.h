#pragma once
#include "engine/ui/EventTrigger.h"
#include "meta/ParkEvents.h"

namespace Modules::Meta {

/// Tells a park of a finger on it: once when it comes, once when it goes.
class ParkTouchZone : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;
    virtual ParkEvents& Events() = 0;

    Ref<EventTrigger> touchZoneEventTrigger;

private:
    void BeginTouch();
    void EndTouch();

    bool isTouching = false;
};

}  // namespace Modules::Meta
