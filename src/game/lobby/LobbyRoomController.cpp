/*
 * Registers the room's items by id and hides them, then shows single items on request. Initialize
 * must come before Show, which looks the item up in that map.
 */
#include "game/lobby/LobbyRoomController.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/LobbyCameraController.h"
#include "game/sound/SoundCues.h"

namespace Mirovane::Lobby {

void LobbyRoomController::OnWake() { gameEventService = &ServicesHub::Instance().GameEventService(); }

void LobbyRoomController::Initialize() {
    for (ILobbyItem* item : GetComponentsInChildren<ILobbyItem>(true)) {
        // A second item would replace the first in the map, which could then no longer be shown by
        // its id.
        if (lobbyItemsById.Contains(item->Id())) throw ArgumentError("The lobby has two items with the id " + item->Id());
        lobbyItemsById[item->Id()] = item;
        item->SetActive(false);
    }
    Owner().AddComponent<LobbyCameraController>();
    Owner().AddComponent<LobbySoundsController>();
}

void LobbyRoomController::Show(const std::string& id) {
    // Activated before the event, so that listeners such as LobbyItemsGroupUpgradeController have
    // the last word on visibility.
    lobbyItemsById.at(id)->SetActive(true);
    gameEventService->LobbyEvents().ShowItem(id);
}

}  // namespace Mirovane::Lobby
