/*
 * Turns a configured reward into an inventory item, a reward object or an answer on whether it can
 * still be given. All three go through CreateInventoryItem, so they agree on which item is meant.
 * Settings that don't fit together raise an invalid-operation error.
 */
#include "game/shop/MetaShopFixedReward.h"

#include "game/shop/MetaShopRewards.h"

namespace Mirovane::Data {

int MetaShopFixedReward::GetUnlockPrice() const {
    if (unlockType != MetaShopRewardUnlockType::Tickets) throw InvalidOperationError();
    return price;
}

InventoryItem MetaShopFixedReward::CreateInventoryItem() const {
    switch (inventoryItemType) {
        // The item type decides which enum field is read; the other three are ignored, even if
        // they are set.
        case InventoryItemType::Cannon:
            return cannonSkinType;
        case InventoryItemType::Grindable:
            return grindableType;
        case InventoryItemType::Grinder:
            return grinderSkinType;
        case InventoryItemType::Target:
            return targetType;
        default:
            throw InvalidOperationError();
    }
}

std::shared_ptr<MetaShop::MetaShopInventoryItemReward> MetaShopFixedReward::GenerateReward(
    std::shared_ptr<IShopService> shopService) const {
    return std::make_shared<MetaShop::MetaShopInventoryItemReward>(std::move(shopService), CreateInventoryItem());
}

bool MetaShopFixedReward::CanBeGiven(IShopService& shopService) const {
    std::vector<ShopItemPtr> items = shopService.GetItems(inventoryItemType);
    std::erase_if(items, [item = CreateInventoryItem()](const ShopItemPtr& each) { return !(each->InventoryItem == item); });
    // Exactly one shop entry must equal the item. None or several count as an error, not as "can't
    // be given".
    if (items.size() != 1) throw InvalidOperationError();
    return !items.front()->IsUnlocked;
}

}  // namespace Mirovane::Data
