/*
 * Swaps a substitute for the item below it when that item is shown.
 */
#include "game/lobby/LobbyItemsSingleActivity.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::Lobby {

void LobbyItemsSingleActivity::OnWake() {
    item = GetComponentInChildren<ILobbyItem>(true);
    itemNonActiveRoot->SetActive(true);
    item->SetActive(false);
}

void LobbyItemsSingleActivity::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().ItemShown, &LobbyItemsSingleActivity::LobbyEvents_OnItemShown);
}

void LobbyItemsSingleActivity::LobbyEvents_OnItemShown(const std::string& itemId) {
    // Events for other items arrive here too; the swap is made for this one only, and nothing here
    // undoes it.
    if (itemId != item->Id()) return;
    itemNonActiveRoot->SetActive(false);
    item->SetActive(true);
}

}  // namespace Mirovane::Lobby
