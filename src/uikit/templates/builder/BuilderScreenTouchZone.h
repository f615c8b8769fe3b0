#pragma once
#include "meta/ParkTouchZone.h"

namespace Modules::UiKit::Builder {

/// Where a finger touches the builder's world.
class BuilderScreenTouchZone final : public Meta::ParkTouchZone {
protected:
    Meta::ParkEvents& Events() override;

private:
    REFLECT(BuilderScreenTouchZone, Component, touchZoneEventTrigger)
};

}  // namespace Modules::UiKit::Builder
