#include "game/shop/RewardItemTypesPicker.h"

#include <algorithm>

#include "game/DataHub.h"
#include "game/base/InventoryItem.h"
#include "game/base/PlayerDataService.h"
#include "game/base/TargetTypeExtension.h"
#include "game/targets/TargetsData.h"

namespace Mirovane::Data {

namespace RewardItemTypesPicker {

template <class T>
std::vector<T> GetAvailableTypes(InventoryItemType inventoryItemType) {
    std::vector<T> result;
    for (const T value : EnumValues<T>(EnumOrder::Sorted)) {
        std::string name = EnumName(value);
        std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
        const auto& starting = Skins::StartingInventoryItems();
        const bool isExcluded = std::any_of(std::begin(Exclusions), std::end(Exclusions),
                                            [&](const char* word) { return name.find(word) != std::string::npos; }) ||
                                std::ranges::count(starting, InventoryItem::AsEnum(inventoryItemType, static_cast<int>(value))) > 0;
        if (!isExcluded) result.push_back(value);
    }
    return result;
}

template std::vector<CannonSkinType> GetAvailableTypes(InventoryItemType);
template std::vector<GrindableType> GetAvailableTypes(InventoryItemType);
template std::vector<GrinderSkinType> GetAvailableTypes(InventoryItemType);

std::vector<TargetType> GetTargetTypes() {
    std::vector<TargetType> result = TargetTypeExtension::GetTypesBySet(TargetTypeSet::Common);
    const auto& unlocked = DataHub::Instance().Targets()->TargetsUnlockedByDefault();
    std::erase_if(result, [&](TargetType type) { return std::find(unlocked.begin(), unlocked.end(), type) != unlocked.end(); });
    return result;
}

}  // namespace RewardItemTypesPicker

}  // namespace Mirovane::Data
