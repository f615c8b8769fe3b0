/*
 * Records which lobby items are unlocked and works out which one is offered next. UnlockItem
 * checks the id, has the storage save it and then tells LobbyEvents, so listeners find the new
 * state in place. The storage reads the preferences once and then answers from its cache, writing
 * the whole list back after each addition. The extension functions combine the next item with its
 * price.
 */
#include "game/lobby/LobbyUnlockService.h"

#include <algorithm>

#include "framework/prefs/CustomPrefStore.h"
#include "game/DataHub.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/LobbyData.h"
#include "game/lobby/LobbyItemAssetData.h"

namespace Hc::Services {

using namespace Mirovane;

static bool Contains(const std::vector<std::string>& ids, const std::string& id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

// Loads on the first call, so DataHub must have the lobby data by then. Ids missing from that data
// are dropped and the rest keep their order: a stored a, b, c becomes a, c if b is gone. The
// shortened list reaches the preferences only with the next unlock.
const std::vector<std::string>& UnlockedItemsStorage::GetUnlockedItemIds() {
    if (!unlockedItemIdsCache) {
        unlockedItemIdsCache = Modules::General::CustomPrefStore::GetOrDefault<std::vector<std::string>>(PrefsKeys::Lobby::UnlockedItemIds);
        std::erase_if(*unlockedItemIdsCache,
                      [all = Data::DataHub::Instance().Lobby()->AllItemItemIds()](const std::string& id) { return !Contains(all, id); });
    }
    return *unlockedItemIdsCache;
}

void UnlockedItemsStorage::UnlockItemById(const std::string& itemId) {
    // This call also fills the cache, which the lines below dereference. A repeated id is ignored,
    // so the count of unlocked items stays right.
    if (Contains(GetUnlockedItemIds(), itemId)) return;
    unlockedItemIdsCache->push_back(itemId);
    prefsService->SetString(PrefsKeys::Lobby::UnlockedItemIds, Quillon::Json::Serialize(*unlockedItemIdsCache));
}

// Takes the lobby data pointer once, so the data must be in DataHub before this service is
// constructed.
LobbyUnlockServiceImpl::LobbyUnlockServiceImpl(std::shared_ptr<IGameEventService> events, std::shared_ptr<IPrefsService> prefs)
    : gameEventService(std::move(events)), unlockedItemsStorage(std::move(prefs)), lobbyData(Data::DataHub::Instance().Lobby()) {}

// Returns the first id in the order that is not unlocked, even if later ones are: with the order
// a, b, c and a and c unlocked, it gives b.
std::optional<std::string> LobbyUnlockServiceImpl::GetNextItemIdToUnlock() {
    for (const std::string& id : lobbyData->UnlockItemIdsOrder())
        if (!Contains(GetUnlockedItemIds(), id)) return id;
    return {};
}

void LobbyUnlockServiceImpl::UnlockItem(const std::string& itemId) {
    // Checked against all items, not just the purchase order, so an item that is not offered can
    // be unlocked too.
    if (!Contains(lobbyData->AllItemItemIds(), itemId)) throw ArgumentOutOfRangeError(itemId);
    unlockedItemsStorage.UnlockItemById(itemId);
    gameEventService->LobbyEvents().UnlockItem(itemId);
}

int LobbyUnlockServiceImpl::GetItemOrderIndex(const std::string& itemId) {
    const std::vector<std::string> order = lobbyData->UnlockItemIdsOrder();
    const auto found = std::find(order.begin(), order.end(), itemId);
    if (found == order.end()) throw InvalidOperationError("The lobby never offers " + itemId);
    return static_cast<int>(found - order.begin());
}

Data::LobbyItemAssetData* LobbyUnlockServiceExtension::GetItemToBuyAssetData(ILobbyUnlockService& lobbyUnlockService) {
    const std::optional<std::string> next = lobbyUnlockService.GetNextItemIdToUnlock();
    return next ? Data::DataHub::Instance().Lobby()->GetItemData(*next) : nullptr;
}

// Having exactly the price is enough: at 100, an item is available with 100 but not with 99. With
// nothing left to buy the answer is false.
bool LobbyUnlockServiceExtension::IsBuyingAvailable(ILobbyUnlockService& lobbyUnlockService, int moneyNow) {
    const Data::LobbyItemAssetData* item = GetItemToBuyAssetData(lobbyUnlockService);
    return item && moneyNow >= item->Price();
}

}  // namespace Hc::Services
