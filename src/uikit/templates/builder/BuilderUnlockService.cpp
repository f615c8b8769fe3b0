#include "uikit/templates/builder/BuilderUnlockService.h"

#include <algorithm>

#include "framework/prefs/CustomPrefStore.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

using General::CustomPrefStore;

static std::string Key(const char* prefix, const std::string& id) { return std::string(prefix) + "_" + id; }

std::string ItemsUnlockStorage::GetPrefsKey(const std::string& itemId, const std::string& variantId) {
    return Key(PrefsKeys::Builder::ItemUnlockedPrefix, itemId) + "_" + variantId;
}
std::vector<std::string> ItemsUnlockStorage::GetUnlockedVariantIds(const std::string& itemId) const {
    std::vector<std::string> ids;
    for (const ItemVariant& variant : BuilderData::Instance().GetItemData(itemId).Variants())
        if (CustomPrefStore::GetBool(GetPrefsKey(itemId, variant.VariantId()))) ids.push_back(variant.VariantId());
    return ids;
}
void ItemsUnlockStorage::UnlockVariantId(const std::string& itemId, const std::string& variantId) {
    CustomPrefStore::SetBool(GetPrefsKey(itemId, variantId), true);
}

std::string LocationsUnlockStorage::GetPrefsKey(const std::string& id) { return Key(PrefsKeys::Builder::LocationUnlockedPrefix, id); }
std::string LocationsUnlockStorage::GetQueuedPrefsKey(const std::string& id) { return Key(PrefsKeys::Builder::LocationQueuedPrefix, id); }
std::vector<std::string> LocationsUnlockStorage::GetUnlockedLocationIds() const {
    std::vector<std::string> ids = BuilderData::Instance().LocationIds();
    std::erase_if(ids, [](const std::string& id) { return !CustomPrefStore::GetBool(GetPrefsKey(id)); });
    return ids;
}
void LocationsUnlockStorage::UnlockLocation(const std::string& id) { CustomPrefStore::SetBool(GetPrefsKey(id), true); }
void LocationsUnlockStorage::QueueLocationUnlock(const std::string& id) { CustomPrefStore::SetBool(GetQueuedPrefsKey(id), true); }
void LocationsUnlockStorage::EnqueueLocationUnlock(const std::string& id) { CustomPrefStore::DeleteKey(GetQueuedPrefsKey(id)); }
bool LocationsUnlockStorage::IsLocationQueued(const std::string& id) const { return CustomPrefStore::HasKey(GetQueuedPrefsKey(id)); }

bool BuilderUnlockService::IsLocationUnlocked(const std::string& locationId) const {
    const auto has = [&](const std::vector<std::string>& ids) { return std::find(ids.begin(), ids.end(), locationId) != ids.end(); };
    return has(BuilderData::Instance().LocationIdsUnlockedByDefault()) || has(locationsUnlockStorage.GetUnlockedLocationIds());
}

void BuilderUnlockService::UnlockLocation(const std::string& locationId) {
    locationsUnlockStorage.UnlockLocation(locationId);
    locationsUnlockStorage.EnqueueLocationUnlock(locationId);
}

std::optional<std::string> BuilderUnlockService::GetUnlockedVariantId(const std::string& itemId) const {
    const std::vector<std::string> ids = itemsUnlockStorage.GetUnlockedVariantIds(itemId);
    return ids.empty() ? std::nullopt : std::optional(ids.front());
}

const ItemData* BuilderUnlockService::FindNextItem() const {
    for (const ItemData& item : BuilderData::Instance().ItemsUnlockOrder())
        if (!GetUnlockedVariantId(item.Id())) return &item;
    return nullptr;
}

const ItemData* BuilderUnlockService::GetNextUnlockItemData() const {
    const ItemData* item = FindNextItem();
    return item && TheBuilder::Get().Settings().IsEnoughCurrency()(item->Price()) ? item : nullptr;
}

int BuilderUnlockService::GetNextUnlockPrice() const {
    const ItemData* item = FindNextItem();
    return item ? item->Price() : -1;
}

void BuilderUnlockService::UnlockItem(const std::string& itemId, const std::string& variantId) {
    itemsUnlockStorage.UnlockVariantId(itemId, variantId);
    TemplateServices::PlayKey(TheBuilder::Get().Settings().BuildingUnlockSoundKey());
    TheBuilder::Get().Events().UnlockItem({itemId, variantId});
}

}  // namespace Modules::UiKit::Builder
