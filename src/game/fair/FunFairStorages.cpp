/*
 * Keeps one saved boolean per built item variant and per opened location. The ids come from the
 * fun fair's data, and the saved flags only filter them, so a flag for an id that has left the
 * data is ignored.
 */
#include "game/fair/FunFairStorages.h"

#include "game/DataHub.h"

namespace Hc::Services {

// For item "a" and variant "b" the key is the prefix followed by "_a_b"; changing this format
// would orphan flags already saved.
static std::string VariantKey(const std::string& itemId, const std::string& variantId) {
    return std::string(PrefsKeys::FunFair::ItemUnlockedPrefix) + "_" + itemId + "_" + variantId;
}
static std::string LocationKey(const std::string& locationId) {
    return std::string(PrefsKeys::FunFair::LocationUnlockedPrefix) + "_" + locationId;
}

std::vector<std::string> ItemsUnlockStorage::GetUnlockedVariantIds(const std::string& itemId) const {
    std::vector<std::string> ids;
    for (const auto& variant : Mirovane::Data::FunFairDataExtension::GetItemData(funFairData, itemId).Variants())
        if (prefsService->GetBool(VariantKey(itemId, variant.VariantId()), false)) ids.push_back(variant.VariantId());
    return ids;
}

void ItemsUnlockStorage::UnlockVariant(const std::string& itemId, const std::string& variantId) {
    prefsService->SetBool(VariantKey(itemId, variantId), true);
}

std::vector<std::string> LocationsUnlockStorage::GetUnlockedLocationIds() const {
    std::vector<std::string> ids = Mirovane::Data::DataHub::Instance().FunFair()->AllLocationIds();
    // A location without a saved flag counts as locked and is dropped.
    std::erase_if(ids, [this](const std::string& id) { return !prefsService->GetBool(LocationKey(id), false); });
    return ids;
}

void LocationsUnlockStorage::UnlockLocation(const std::string& locationId) { prefsService->SetBool(LocationKey(locationId), true); }

}  // namespace Hc::Services
