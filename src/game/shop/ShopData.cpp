/*
 * Turns the asset paths listed for an item type into rewards, and checks the same lists for
 * mistakes. The check logs a bad entry and goes on, whereas GetRewardItems throws on an asset of
 * the wrong kind.
 */
#include "game/shop/ShopData.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/resources/Resources.h"

namespace Mirovane::Data {

void ShopData::LogMistakes() const {
    // Shared by all types, so an item offered again under another type is noticed too.
    std::vector<InventoryItem> offered;
    for (const auto& [type, paths] : rewardItems) {
        for (const std::string& path : paths) {
            // The cast gives null for a failed load and for an asset that is no reward, so one
            // test covers both.
            const auto* reward = dynamic_cast<IRewardItem*>(Resources::Load<Asset>(path));
            const std::optional<InventoryItem> item = reward ? reward->CreateInventoryItem() : std::nullopt;
            if (!item) Log::Error("{}: rewardItems: {} is missing or has no item", Path(), path);
            else if (std::find(offered.begin(), offered.end(), *item) != offered.end())
                Log::Error("{}: rewardItems: {} offers {} again", Path(), path, item->ToString());
            else offered.push_back(*item);
        }
    }
}

std::vector<RewardItemPtr> ShopData::GetRewardItems(InventoryItemType type) const {
    std::vector<RewardItemPtr> items;
    for (const std::string& path : rewardItems.at(type)) {
        auto* asset = Resources::Load<Asset>(path);
        auto* item = dynamic_cast<IRewardItem*>(asset);
        if (asset && !item) throw InvalidCastError(path + " is not a reward item");
        items.push_back(item);
    }
    return items;
}

}  // namespace Mirovane::Data
