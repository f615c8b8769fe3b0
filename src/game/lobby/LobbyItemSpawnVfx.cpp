/*
 * Listens for unlocked items and, if the id is that of its own item, creates the effect at each
 * anchor.
 */
#include "game/lobby/LobbyItemSpawnVfx.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/LobbyItem.h"

namespace Mirovane::Lobby {

void LobbyItemSpawnVfx::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().ItemShowedAfterUnlock,
           &LobbyItemSpawnVfx::LobbyEvents_OnItemShowedAfterUnlock);
}

void LobbyItemSpawnVfx::LobbyEvents_OnItemShowedAfterUnlock(const std::string& itemId) {
    if (itemId != ILobbyItem::IdOf(*this)) return;
    for (Transform* anchor : spawnVfxAnchors) Spawn(anchor, itemId);
}

void LobbyItemSpawnVfx::Spawn(Transform* anchor, const std::string& itemId) {
    // Nothing here keeps a reference to the effect, so its removal after 2 seconds is arranged at
    // once.
    Destroy(ServicesHub::Instance().AssetServices().Lobby().CreateSpawnVfx(anchor, itemId), 2);
}

}  // namespace Mirovane::Lobby
