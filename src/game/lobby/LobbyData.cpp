/*
 * Loads item data by id and compares ids with the asset's two lists, using linear searches.
 */
#include "game/lobby/LobbyData.h"

#include <algorithm>

#include "engine/resources/Resources.h"

namespace Mirovane::Data {

static bool Contains(const std::vector<std::string>& ids, const std::string& id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

LobbyItemAssetData* LobbyData::GetItemData(const std::string& itemId) const {
    return Resources::Load<LobbyItemAssetData>(GetResourcesPath(itemId));
}

bool LobbyData::ValidateIds(const std::vector<std::string>& itemIds) const {
    // An empty list passes, as all_of is true when there is nothing to check.
    return std::all_of(itemIds.begin(), itemIds.end(), [this](const std::string& id) { return Contains(allItemIds, id); });
}

std::vector<std::string> LobbyData::GetUnusedItemIds() const {
    std::vector<std::string> ids = allItemIds;
    // Only the copy is changed; the remaining ids keep their order from allItemIds.
    std::erase_if(ids, [this](const std::string& id) { return Contains(unlockItemIdsOrder, id); });
    return ids;
}

}  // namespace Mirovane::Data
