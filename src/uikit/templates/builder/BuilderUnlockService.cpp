/*
 * Stores what is unlocked and queued, and finds the next item to build. BuilderService uses it to
 * decide which location or item show is due.
 */
#include "uikit/templates/builder/BuilderUnlockService.h"

#include "uikit/templates/TemplateServices.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

std::string LocationsUnlockStorage::GetQueuedPrefsKey(const std::string& locationId) {
    return fmt::format("{}_{}", PrefsKeys::Builder::LocationQueuedPrefix, locationId);
}

BuilderUnlockService::BuilderUnlockService() : UnlockService(std::make_shared<General::CustomPrefStore>()) {}

void BuilderUnlockService::UnlockLocation(const std::string& locationId) {
    UnlockService::UnlockLocation(locationId);
    // Clears the queue entry, so that the location no longer counts as waiting.
    EnqueueLocationUnlock(locationId);
}

const ItemData* BuilderUnlockService::GetNextUnlockItemData() {
    const ItemData* item = FindNextItem();
    // Only the next item is considered. If it costs 50 and the player has 40, this returns null,
    // while GetNextUnlockPrice() still returns 50.
    return item && IBuilderService::Get().Settings().IsEnoughCurrency()(item->Price()) ? item : nullptr;
}

int BuilderUnlockService::GetNextUnlockPrice() {
    const ItemData* item = FindNextItem();
    return item ? item->Price() : -1;
}

void BuilderUnlockService::UnlockItem(const std::string& itemId, const std::string& variantId) {
    // Stored before the event, so that its listeners already find the item unlocked.
    itemsUnlockStorage.UnlockVariantId(itemId, variantId);
    TemplateServices::PlayKey(IBuilderService::Get().Settings().BuildingUnlockSoundKey());
    IBuilderService::Get().Events().UnlockItem({itemId, variantId});
}

}  // namespace Modules::UiKit::Builder
