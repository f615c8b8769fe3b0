#pragma once
#include "meta/ParkTouchZone.h"

namespace Modules::UiKit::Builder {

/// Receives touches on the builder's park.
class BuilderScreenTouchZone final : public Meta::ParkTouchZone {
protected:
    Meta::ParkEvents& Events() override;

private:
    REFLECT(BuilderScreenTouchZone, Component, touchZoneEventTrigger)
};

}  // namespace Modules::UiKit::Builder
