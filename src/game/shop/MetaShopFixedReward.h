/*
 * Describes one reward by an item and a way to unlock it, filled in through reflection. The item
 * type selects which of the four enum fields counts, and the unlock type decides whether the price
 * may be read. Callers therefore check UnlockType before GetUnlockPrice.
 */
#pragma once
#include "game/base/InventoryItem.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Hc::Services {
// A declaration is enough here, because the header uses the service only by reference and in a
// shared_ptr.
class IShopService;
}

namespace Mirovane::MetaShop {
class MetaShopInventoryItemReward;
}

namespace Mirovane::Data {

enum class MetaShopRewardUnlockType { None = 0, Tickets = 1, Ads = 2 };
REFLECT_ENUM(MetaShopRewardUnlockType, None, Tickets, Ads)

/// A specific item at a specific price. Currently unused.
class MetaShopFixedReward {
public:
    MetaShopRewardUnlockType UnlockType() const { return unlockType; }
    /// Throws an invalid-operation error unless it costs tickets.
    int GetUnlockPrice() const;
    InventoryItem CreateInventoryItem() const;
    std::shared_ptr<MetaShop::MetaShopInventoryItemReward> GenerateReward(std::shared_ptr<Hc::Services::IShopService> shopService) const;
    /// True if the player doesn't have it.
    bool CanBeGiven(Hc::Services::IShopService& shopService) const;

private:
    // Must name one of the four types below; with None, CreateInventoryItem throws.
    InventoryItemType inventoryItemType = InventoryItemType::None;
    CannonSkinType cannonSkinType = CannonSkinType::None;
    GrindableType grindableType = GrindableType::None;
    GrinderSkinType grinderSkinType = GrinderSkinType::None;
    TargetType targetType = TargetType::None;
    MetaShopRewardUnlockType unlockType = MetaShopRewardUnlockType::None;
    // Readable only if unlockType is Tickets.
    int price = 0;
    REFLECT_RECORD(MetaShopFixedReward, inventoryItemType, cannonSkinType, grindableType, grinderSkinType, targetType, unlockType, price)
};

}  // namespace Mirovane::Data
