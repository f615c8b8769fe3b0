/*
 * Gives the shared touch zone code the fun fair's own events, looked up afresh on each call.
 */
#include "game/fair/FunFairScreenTouchZone.h"

#include "game/ServicesHub.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"

namespace Mirovane {

Modules::Meta::ParkEvents& FunFairScreenTouchZone::Events() { return ServicesHub::Instance().GameEventService().FunFairEvents(); }

}  // namespace Mirovane
