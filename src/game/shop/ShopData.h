#pragma once
#include "game/shop/IRewardItem.h"

namespace Mirovane::Data {

/// What the shop offers and what it asks for.
class ShopData final : public Asset {
public:
    /// In the order in which they are given; a path without an asset gives none in its place.
    std::vector<RewardItemPtr> GetRewardItems(InventoryItemType type) const;
    /// Money for a watched video.
    int AdReward() const { return adReward; }
    int OpenNewTicketsCost() const { return openNewTicketsCost; }

private:
    OrderedMap<InventoryItemType, std::vector<std::string>> rewardItems;
    int adReward = 0;
    int openNewTicketsCost = 0;
    REFLECT(ShopData, Asset, rewardItems, adReward, openNewTicketsCost)
};

}  // namespace Mirovane::Data
