#include "uikit/templates/builder/BuilderData.h"

#include <algorithm>
#include <set>

namespace Modules::UiKit::Builder {

bool BuilderData::CheckForDuplicates(const std::vector<std::string>& ids) {
    return std::set<std::string>(ids.begin(), ids.end()).size() == ids.size();
}

template <class List, class Id>
static std::vector<std::string> IdsOf(const List& list, Id id) {
    std::vector<std::string> ids;
    for (const auto& each : list) ids.push_back(id(each));
    return ids;
}
static std::vector<std::string> ItemIds(const std::vector<ItemData>& items) { return IdsOf(items, std::mem_fn(&ItemData::Id)); }

bool BuilderData::CheckItemsOrderDuplicates(const std::vector<ItemData>& order) { return CheckForDuplicates(ItemIds(order)); }

bool ItemData::ValidateVariants(const std::vector<ItemVariant>& newVariants) {
    return !newVariants.empty() && BuilderData::CheckForDuplicates(IdsOf(newVariants, std::mem_fn(&ItemVariant::VariantId)));
}

std::vector<std::string> BuilderData::GetAllItemIds() const { return ItemIds(itemsUnlockOrder); }
std::vector<std::string> BuilderData::TrophyTypes() const {
    return IdsOf(trophiesTypes, [](const auto& entry) { return entry.first; });
}

const ItemData& BuilderData::GetItemData(const std::string& itemId) const {
    const auto isIt = [&](const ItemData& item) { return item.Id() == itemId; };
    if (std::count_if(itemsUnlockOrder.begin(), itemsUnlockOrder.end(), isIt) != 1)
        throw InvalidOperationError("The builder has not exactly one item " + itemId);
    return *std::find_if(itemsUnlockOrder.begin(), itemsUnlockOrder.end(), isIt);
}

General::AssetLink* BuilderData::GetTrophyPrefab(const std::string& type, int level) {
    TrophyData* data = trophiesTypes.Find(type);
    if (!data || level <= 0 || level > static_cast<int>(data->levels.size())) return nullptr;
    return &data->levels[static_cast<size_t>(level - 1)];
}

std::vector<std::string> BuilderVfxData::VfxKeys() const {
    return IdsOf(vfx, [](const auto& entry) { return entry.first; });
}

SceneObject* BuilderVfxData::Get(const std::string& key, Meta::ItemGroupVfxType type) const {
    const auto* set = vfx.Find(key);
    const Ref<SceneObject>* found = set ? set->Find(type) : nullptr;
    return found ? found->Get() : nullptr;
}

}  // namespace Modules::UiKit::Builder
