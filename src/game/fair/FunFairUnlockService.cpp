#include "game/fair/FunFairUnlockService.h"

#include <algorithm>

#include "game/DataHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"

namespace Hc::Services {

using Mirovane::Data::ItemData;

FunFairUnlockServiceImpl::FunFairUnlockServiceImpl(std::shared_ptr<IPrefsService> prefs, std::shared_ptr<ICurrencyService> currency,
                                                   std::shared_ptr<IGameEventService> events)
    : funFairData(*Mirovane::Data::DataHub::Instance().FunFair()),
      itemsUnlockStorage(prefs, funFairData),
      locationsUnlockStorage(prefs),
      currencyService(std::move(currency)),
      gameEventService(std::move(events)) {}

const ItemData* FunFairUnlockServiceImpl::FindNextItemDataToUnlock() const {
    for (const ItemData& item : funFairData.ItemsUnlockOrder())
        if (itemsUnlockStorage.GetUnlockedVariantIds(item.Id()).empty()) return &item;
    return nullptr;
}

const ItemData* FunFairUnlockServiceImpl::GetNextUnlockItemData() {
    const ItemData* item = FindNextItemDataToUnlock();
    return item && currencyService->GetHammers() >= item->PriceHammers() ? item : nullptr;
}

int FunFairUnlockServiceImpl::GetNextUnlockHammersPrice() {
    const ItemData* item = FindNextItemDataToUnlock();
    return item ? item->PriceHammers() : -1;
}

std::optional<std::string> FunFairUnlockServiceImpl::GetUnlockedVariantId(const std::string& itemId) {
    const std::vector<std::string> ids = itemsUnlockStorage.GetUnlockedVariantIds(itemId);
    return ids.empty() ? std::nullopt : std::optional(ids.front());
}

void FunFairUnlockServiceImpl::UnlockItem(const std::string& itemId, const std::string& variantId) {
    itemsUnlockStorage.UnlockVariant(itemId, variantId);
    gameEventService->FunFairEvents().UnlockItem({itemId, variantId});
}

bool FunFairUnlockServiceImpl::IsLocationUnlocked(const std::string& locationId) {
    const auto has = [&](const std::vector<std::string>& ids) { return std::find(ids.begin(), ids.end(), locationId) != ids.end(); };
    return has(funFairData.LocationIdsUnlockedByDefault()) || has(locationsUnlockStorage.GetUnlockedLocationIds());
}

void FunFairUnlockServiceImpl::UnlockLocation(const std::string& locationId) { locationsUnlockStorage.UnlockLocation(locationId); }

}  // namespace Hc::Services
