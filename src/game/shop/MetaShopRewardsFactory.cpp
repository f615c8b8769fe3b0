/*
 * Fills the slots of one shop visit from last to first. The last slot searches the item types in
 * their configured order and fixes the type of the visit, and the other slots ask for further
 * items of that type. A slot that gets none offers tickets instead. Where the search begins is
 * kept in the prefs, so it carries over to the next visit.
 */
#include "game/shop/MetaShopRewardsFactory.h"

#include <algorithm>

#include "game/DataHub.h"
#include "game/shop/MetaShopData.h"
#include "game/shop/TicketsRewardItem.h"

namespace Mirovane::MetaShop {

int MetaShopRewardsFactory::GenerationIndex() const { return prefsService.GetInt(Hc::PrefsKeys::ShopGenerationIndex, 0); }
void MetaShopRewardsFactory::SetGenerationIndex(int value) { prefsService.SetInt(Hc::PrefsKeys::ShopGenerationIndex, value); }

std::vector<MetaShopRewardsFactory::SlotInfo> MetaShopRewardsFactory::GenerateSlots(int slotsCount) {
    const Data::MetaShopData& settings = *Data::DataHub::Instance().MetaShop();
    generated.clear();
    // PickFirstItem sets the type only on success, so an old one would otherwise survive into this
    // run.
    visitType = InventoryItemType::None;
    std::vector<SlotInfo> slots(static_cast<size_t>(slotsCount));
    bool hasVideo = false;
    for (int i = slotsCount - 1; i >= 0; --i) {
        SlotInfo& slot = slots[static_cast<size_t>(i)];
        // If the last slot finds nothing, visitType stays None and the other slots get tickets
        // too.
        slot.rewardItem = i == slotsCount - 1 ? PickFirstItem() : PickItem(visitType);
        if (!slot.rewardItem) {
            // The price stays 0, which IsAds reads as a video.
            slot.rewardItem = std::make_shared<Data::TicketsRewardItem>(settings.GetTicketsRangeRewardData(i).Generate());
            continue;
        }
        const auto& range = settings.GetCashRangeRewardData(i);
        const int price = range.Generate();
        // The exchange yields false for the first item, whose price stays 0 and so means a video.
        // Later items take the drawn price. A draw of 0 is repeated once: 0 and then 15 gives 15,
        // while two zeros leave another video.
        if (std::exchange(hasVideo, true)) slot.price = price > 0 ? price : range.Generate();  // preferably only one costs a video
    }
    return slots;
}

/// From the first type that still has something, continuing where the last visit ended.
Data::RewardItemPtr MetaShopRewardsFactory::PickFirstItem() {
    const std::vector<InventoryItemType>& order = Data::DataHub::Instance().MetaShop()->ItemTypesOrder();
    const int count = static_cast<int>(order.size());
    // The stored index may equal count: with 4 types, finding something in the last one stores 4,
    // and 4 % 4 starts again at 0. Adding count also brings negative values into range, and an
    // empty order skips the division.
    for (int i = 0, start = count ? (GenerationIndex() % count + count) % count : 0; i < count; ++i) {
        const int index = (start + i) % count;
        const InventoryItemType type = order[static_cast<size_t>(index)];
        if (auto reward = PickItem(type)) {
            // Saved only when an item was found. With 4 types, a start at 3 and nothing left
            // there, index 0 is next and 1 is stored.
            SetGenerationIndex(index + 1);
            visitType = type;
            return reward;
        }
    }
    return nullptr;
}

Data::RewardItemPtr MetaShopRewardsFactory::PickItem(InventoryItemType type) {
    if (type == InventoryItemType::None) return nullptr;
    const Data::RewardItemPtr reward = shopService.RewardItemsController().GetNextRewardItem(type);
    if (!reward) return nullptr;
    // The rewards of this controller must stand for an item, because the optional is dereferenced
    // directly.
    const InventoryItem item = *reward->CreateInventoryItem();
    // The controller may offer an item that this visit already has. The slot then counts as empty
    // and no other item is sought.
    if (std::find(generated.begin(), generated.end(), item) != generated.end()) return nullptr;
    generated.push_back(item);
    return reward;
}

}  // namespace Mirovane::MetaShop
