/*
 * Sets the barman idle when enabled, then has him celebrate unlocked items and new trophies as the
 * lobby events arrive.
 */
#include "game/lobby/BarmanAnimations.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::Lobby {

void BarmanAnimations::OnEnable() {
    barmanAnimator->SetTrigger("Idle");
    LobbyEvents& events = ServicesHub::Instance().GameEventService().LobbyEvents();
    // The item's id is ignored, as each item gets the same celebration.
    Listen(events.ItemShowedAfterUnlock, this, [this](const std::string&) { Celebrate(); });
    Listen(events.NewTrophyFlightStarted, this, [this] { Celebrate(); });
}

}  // namespace Mirovane::Lobby
