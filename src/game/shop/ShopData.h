#pragma once
#include "game/shop/IRewardItem.h"

namespace Mirovane::Data {

/// The shop's items and prices.
class ShopData final : public Asset {
public:
    /// In the order in which they are given. A path without an asset gives a null entry; throws if the file has no list
    /// for the type.
    std::vector<RewardItemPtr> GetRewardItems(InventoryItemType type) const;
    /// Money for watching a video.
    int AdReward() const { return adReward; }
    int OpenNewTicketsCost() const { return openNewTicketsCost; }
    /// Logs files that are missing, or offer the same item as another one.
    void LogMistakes() const;

private:
    // Without the file there is nothing to win, but the game continues.
    OrderedMap<InventoryItemType, std::vector<std::string>> rewardItems{{InventoryItemType::Cannon, {}},
                                                                        {InventoryItemType::Grindable, {}},
                                                                        {InventoryItemType::Grinder, {}},
                                                                        {InventoryItemType::Target, {}}};
    int adReward = 0;
    int openNewTicketsCost = 0;
    REFLECT(ShopData, Asset, rewardItems, adReward, openNewTicketsCost)
};

}  // namespace Mirovane::Data
