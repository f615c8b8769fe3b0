/*
 * Builds lists of the items that can be won by starting from all candidates and erasing those that
 * don't qualify. Skins are filtered by the names of their enum values and by the starting
 * inventory. Targets come from the common set, without those unlocked by default.
 */
#include "game/shop/RewardItemTypesPicker.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/DataHub.h"
#include "game/base/InventoryItem.h"
#include "game/base/PlayerDataService.h"
#include "game/base/TargetTypeExtension.h"
#include "game/targets/TargetsData.h"

namespace Mirovane::Data {

namespace RewardItemTypesPicker {

template <class T>
std::vector<T> GetAvailableTypes(InventoryItemType inventoryItemType) {
    std::vector<T> result = EnumValues<T>(EnumOrder::Sorted);
    std::erase_if(result, [&](T value) {
        // The excluded words are in lower case, so the name must be too. They match anywhere in
        // it: a value named PiratesGold would be dropped because of "pirates".
        const std::string name = ToLower(EnumName(value));
        return std::ranges::any_of(Exclusions, [&](const char* word) { return name.find(word) != std::string::npos; }) ||
               std::ranges::count(Skins::StartingInventoryItems(), InventoryItem::AsEnum(inventoryItemType, static_cast<int>(value))) > 0;
    });
    return result;
}

// The template is defined in this source file, so each enum used elsewhere needs an instantiation
// here, or linking fails.
template std::vector<CannonSkinType> GetAvailableTypes(InventoryItemType);
template std::vector<GrindableType> GetAvailableTypes(InventoryItemType);
template std::vector<GrinderSkinType> GetAvailableTypes(InventoryItemType);

std::vector<TargetType> GetTargetTypes() {
    std::vector<TargetType> result = TargetTypeExtension::GetTypesBySet(TargetTypeSet::Common);
    const auto& unlocked = DataHub::Instance().Targets()->TargetsUnlockedByDefault();
    // Targets have their own list of defaults, so the starting inventory isn't consulted here.
    std::erase_if(result, [&](TargetType type) { return std::find(unlocked.begin(), unlocked.end(), type) != unlocked.end(); });
    return result;
}

}  // namespace RewardItemTypesPicker

}  // namespace Mirovane::Data
