#pragma once
#include "game/shop/ShopService.h"

namespace Mirovane::MetaShop {

/// Chooses the offers. All items of a visit have the same type, which changes with every visit. The last item costs a
/// video, the others cost tickets. Slots without an item give tickets for a video.
class MetaShopRewardsFactory {
public:
    struct SlotInfo {
        Data::RewardItemPtr rewardItem;
        int price = 0;  // in tickets
        bool IsAds() const { return price <= 0; }
    };

    MetaShopRewardsFactory(IPrefsService& prefsService, IShopService& shopService) : prefsService(prefsService), shopService(shopService) {}
    std::vector<SlotInfo> GenerateSlots(int slotsCount);

private:
    Data::RewardItemPtr PickFirstItem();
    Data::RewardItemPtr PickItem(InventoryItemType type);
    int GenerationIndex() const;
    void SetGenerationIndex(int value);

    IPrefsService& prefsService;
    IShopService& shopService;
    std::vector<InventoryItem> generated;
    InventoryItemType visitType = InventoryItemType::None;
};

}  // namespace Mirovane::MetaShop
