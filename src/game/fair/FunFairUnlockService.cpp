/*
 * Adds the hammer price and the fun fair's events to the shared unlock logic, which finds the next
 * item. The balance is only read here; spending is up to the caller of UnlockItem.
 */
#include "game/fair/FunFairUnlockService.h"

#include "game/base/CurrencyService.h"
#include "game/base/FunFairEvents.h"

namespace Hc::Services {

using Mirovane::Data::ItemData;

FunFairUnlockServiceImpl::FunFairUnlockServiceImpl(std::shared_ptr<IPrefsService> prefs, std::shared_ptr<ICurrencyService> currency,
                                                   std::shared_ptr<IGameEventService> events)
    : UnlockService(prefs), currencyService(std::move(currency)), gameEventService(std::move(events)) {}

const ItemData* FunFairUnlockServiceImpl::GetNextUnlockItemData() {
    const ItemData* item = FindNextItem();
    // An exact balance is enough: at a price of 5, 5 hammers return the item and 4 return null.
    return item && currencyService->GetHammers() >= item->PriceHammers() ? item : nullptr;
}

int FunFairUnlockServiceImpl::GetNextUnlockHammersPrice() {
    const ItemData* item = FindNextItem();
    return item ? item->PriceHammers() : -1;
}

void FunFairUnlockServiceImpl::UnlockItem(const std::string& itemId, const std::string& variantId) {
    // Stored before the event, so that listeners asking for the unlocked variant already find it.
    itemsUnlockStorage.UnlockVariantId(itemId, variantId);
    gameEventService->FunFairEvents().UnlockItem({itemId, variantId});
}

}  // namespace Hc::Services
