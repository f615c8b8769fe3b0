#pragma once
#include "game/base/Game.h"
#include "meta/ParkTouchZone.h"

namespace Mirovane {

/// Receives touches on the fun fair.
class FunFairScreenTouchZone final : public Modules::Meta::ParkTouchZone {
protected:
    Modules::Meta::ParkEvents& Events() override;

private:
    REFLECT(FunFairScreenTouchZone, Component, touchZoneEventTrigger)
};

}  // namespace Mirovane
