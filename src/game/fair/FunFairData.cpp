#include "game/fair/FunFairData.h"

#include <set>

namespace Mirovane::Data {

const OrderedMap<EnvironmentType, std::string>& FunFairData::LocationIdsOpenedWithEnvironment() {
    static const OrderedMap<EnvironmentType, std::string> ids{
        {EnvironmentType::BonusKitchen, KitchenBonus}, {EnvironmentType::MinigunKitchen, KitchenBonus},
        {EnvironmentType::BonusPirates, PiratesBonus}, {EnvironmentType::BonusIsles, PiratesBonus},
        {EnvironmentType::BonusIsles02, PiratesBonus}, {EnvironmentType::BonusIsles03, PiratesBonus}};
    return ids;
}

std::vector<std::string> FunFairData::AllLocationIds() const {
    std::vector<std::string> ids = simpleLocationIds;
    for (const auto& [environment, id] : LocationIdsOpenedWithEnvironment()) ids.push_back(id);
    return ids;
}

std::optional<std::string> FunFairData::GetLocationIdOpenedWithEnvironment(EnvironmentType environmentType) const {
    const std::string* id = LocationIdsOpenedWithEnvironment().Find(environmentType);
    return id ? std::optional(*id) : std::nullopt;
}

bool FunFairData::CheckForDuplicates(const std::vector<std::string>& ids) {
    return std::set<std::string>(ids.begin(), ids.end()).size() == ids.size();
}

bool FunFairData::CheckItemsOrderDuplicates(const std::vector<ItemData>& order) {
    std::vector<std::string> ids;
    for (const ItemData& item : order) ids.push_back(item.Id());
    return CheckForDuplicates(ids);
}

bool ItemData::ValidateVariants(const std::vector<ItemVariant>& newVariants) {
    std::vector<std::string> ids;
    for (const ItemVariant& variant : newVariants) ids.push_back(variant.VariantId());
    return !ids.empty() && FunFairData::CheckForDuplicates(ids);
}

std::vector<std::string> FunFairDataExtension::GetAllItemIds(const FunFairData& funFairData) {
    std::vector<std::string> ids;
    for (const ItemData& item : funFairData.ItemsUnlockOrder()) ids.push_back(item.Id());
    return ids;
}

const ItemData& FunFairDataExtension::GetItemData(const FunFairData& funFairData, std::string_view itemId) {
    const ItemData* found = nullptr;
    for (const ItemData& item : funFairData.ItemsUnlockOrder()) {
        if (item.Id() != itemId) continue;
        if (found) throw InvalidOperationError(fmt::format("More than one fun-fair item has the id {}", itemId));
        found = &item;
    }
    if (!found) throw InvalidOperationError(fmt::format("No fun-fair item has the id {}", itemId));
    return *found;
}

}  // namespace Mirovane::Data
