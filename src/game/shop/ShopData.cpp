#include "game/shop/ShopData.h"

#include "engine/resources/Resources.h"

namespace Mirovane::Data {

std::vector<RewardItemPtr> ShopData::GetRewardItems(InventoryItemType type) const {
    std::vector<RewardItemPtr> items;
    for (const std::string& path : rewardItems.at(type)) {
        auto* asset = Resources::Load<Asset>(path);
        auto* item = dynamic_cast<IRewardItem*>(asset);
        if (asset && !item) throw InvalidCastError(path + " is no reward item");
        items.push_back(item);
    }
    return items;
}

}  // namespace Mirovane::Data
