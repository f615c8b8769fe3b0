/*
 * Finds the id of the item that a component belongs to, and checks ids against the lobby data.
 */
#include "game/lobby/LobbyItem.h"

#include <algorithm>

#include "game/DataHub.h"
#include "game/lobby/LobbyData.h"

namespace Mirovane::Lobby {

const std::string& ILobbyItem::IdOf(const Component& part) {
    const auto* item = part.GetComponentInParent<ILobbyItem>(true);
    if (!item) throw InvalidOperationError(part.Owner().Name() + " belongs to no lobby item");
    return item->Id();
}

std::vector<std::string> LobbyItem::GetItemIds() { return Data::DataHub::Instance().Lobby()->AllItemItemIds(); }

// Ids must match exactly; if the data has no items, the result is false.
bool LobbyItem::ValidateId(const std::string& itemId) {
    const std::vector<std::string> ids = GetItemIds();
    return std::find(ids.begin(), ids.end(), itemId) != ids.end();
}

}  // namespace Mirovane::Lobby
