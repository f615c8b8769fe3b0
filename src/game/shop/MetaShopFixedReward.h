#pragma once
#include "game/base/InventoryItem.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Hc::Services {
class IShopService;
}

namespace Mirovane::Data {

enum class MetaShopRewardUnlockType { None = 0, Tickets = 1, Ads = 2 };
REFLECT_ENUM(MetaShopRewardUnlockType, None, Tickets, Ads)

/// One certain item at one certain price.
class MetaShopFixedReward {
public:
    MetaShopRewardUnlockType UnlockType() const { return unlockType; }
    /// An invalid operation unless it costs tickets.
    int GetUnlockPrice() const;
    InventoryItem CreateInventoryItem() const;
    /// The player lacks it.
    bool CanBeGiven(Hc::Services::IShopService& shopService) const;

private:
    InventoryItemType inventoryItemType = InventoryItemType::None;
    CannonSkinType cannonSkinType = CannonSkinType::None;
    GrindableType grindableType = GrindableType::None;
    GrinderSkinType grinderSkinType = GrinderSkinType::None;
    TargetType targetType = TargetType::None;
    MetaShopRewardUnlockType unlockType = MetaShopRewardUnlockType::None;
    int price = 0;
    REFLECT_RECORD(MetaShopFixedReward, inventoryItemType, cannonSkinType, grindableType, grinderSkinType, targetType, unlockType, price)
};

}  // namespace Mirovane::Data
