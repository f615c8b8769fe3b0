#include "game/shop/ShopData.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/resources/Resources.h"
#include "game/shop/ShopService.h"

namespace Mirovane::Data {

namespace {

template <class T>
const T& Slot(int slotIndex, const T& first, const T& second, const T& third) {
    switch (slotIndex) {
        case 0:
            return first;
        case 1:
            return second;
        case 2:
            return third;
    }
    throw ArgumentOutOfRangeError("slotIndex");
}

std::vector<RewardItemPtr> AsRewards(std::vector<TicketsRewardItem>& items) {
    std::vector<RewardItemPtr> rewards;
    for (TicketsRewardItem& item : items) rewards.push_back(&item);
    return rewards;
}

}  // namespace

std::vector<RewardItemPtr> ShopData::GetRewardItems(InventoryItemType type) const {
    std::vector<RewardItemPtr> items;
    for (const std::string& path : rewardItems.at(type)) {
        auto* asset = Resources::Load<Asset>(path);
        auto* item = dynamic_cast<IRewardItem*>(asset);
        if (asset && !item) throw InvalidCastError(path + " is no reward item");
        items.push_back(item);
    }
    return items;
}

std::vector<RewardItemPtr> NineChestsSettings::TopCommonPrizes() { return AsRewards(topCommonPrizes); }
std::vector<RewardItemPtr> NineChestsSettings::CommonPrizes() { return AsRewards(commonPrizes); }

int CashRangeRewardData::Generate() const {
    if (cashStep < 1) return cashRange.y;
    const int steps = (cashRange.y - cashRange.x) / cashStep;
    return cashRange.x + Random::Range(0, steps + 1) * cashStep;
}

const CashRangeRewardData& MetaShopData::GetCashRangeRewardData(int slotIndex) const { return Slot(slotIndex, slot1, slot2, slot3); }
const CashRangeRewardData& MetaShopData::GetTicketsRangeRewardData(int slotIndex) const {
    return Slot(slotIndex, ticketsSlot1, ticketsSlot2, ticketsSlot3);
}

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

const CashRangeRewardData& PowerMeterData::GetTicketsRewardData(int slotIndex) const {
    return Slot(slotIndex, slot1TicketsRange, slot2TicketsRange, slot3TicketsRange);
}
const std::vector<InventoryItemType>& PowerMeterData::GetItemRewardOrderData(int slotIndex) const {
    return Slot(slotIndex, slot1RewardTypesOrder, slot2RewardTypesOrder, slot3RewardTypesOrder);
}

std::vector<InventoryItemType> PowerMeterData::GetItemRewardOrderData() const {
    std::vector<InventoryItemType> all;
    for (const auto* order : {&slot3RewardTypesOrder, &slot2RewardTypesOrder, &slot1RewardTypesOrder})
        all.insert(all.end(), order->begin(), order->end());
    return all;
}

int PowerMeterData::GetMaxGenerationIndex() const {
    return static_cast<int>(std::max({slot1RewardTypesOrder.size(), slot2RewardTypesOrder.size(), slot3RewardTypesOrder.size()}));
}

}  // namespace Mirovane::Data
