#pragma once
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Pointer.h"
#include "game/ServicesHub.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Tells the park of a finger on it: once when it comes, once when it goes.
class FunFairScreenTouchZone final : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void BeginTouch();
    void EndTouch();

    Ref<EventTrigger> touchZoneEventTrigger;
    bool isTouching = false;
    REFLECT(FunFairScreenTouchZone, Component, touchZoneEventTrigger)
};

}  // namespace Mirovane
