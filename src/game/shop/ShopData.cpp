#include "game/shop/ShopData.h"

#include "engine/resources/Resources.h"

namespace Mirovane::Data {

std::vector<RewardItemPtr> ShopData::GetRewardItems(InventoryItemType type) const {
    std::vector<RewardItemPtr> items;
    const std::vector<std::string>* paths = rewardItems.Find(type);
    for (const std::string& path : paths ? *paths : std::vector<std::string>()) {
        auto* asset = Resources::Load<Asset>(path);
        auto* item = dynamic_cast<IRewardItem*>(asset);
        if (asset && !item) throw InvalidCastError(path + " is not a reward item");
        items.push_back(item);
    }
    return items;
}

}  // namespace Mirovane::Data
