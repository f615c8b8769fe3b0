#include "game/shop/MetaShopFixedReward.h"

#include "game/shop/ShopService.h"

namespace Mirovane::Data {

int MetaShopFixedReward::GetUnlockPrice() const {
    if (unlockType != MetaShopRewardUnlockType::Tickets) throw InvalidOperationError();
    return price;
}

InventoryItem MetaShopFixedReward::CreateInventoryItem() const {
    switch (inventoryItemType) {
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

bool MetaShopFixedReward::CanBeGiven(IShopService& shopService) const {
    std::vector<ShopItemPtr> items = shopService.GetItems(inventoryItemType);
    std::erase_if(items, [item = CreateInventoryItem()](const ShopItemPtr& each) { return !(each->InventoryItem == item); });
    if (items.size() != 1) throw InvalidOperationError();
    return !items.front()->IsUnlocked;
}

}  // namespace Mirovane::Data
