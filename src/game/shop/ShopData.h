#pragma once
#include "game/shop/RewardItems.h"

namespace Hc::Services {
class IShopService;
}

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

/// The rooms of chests.
class NineChestsSettings {
public:
    const std::vector<InventoryItemType>& BestPrizes() const { return bestPrizes; }
    std::vector<RewardItemPtr> TopCommonPrizes();
    std::vector<RewardItemPtr> CommonPrizes();

private:
    std::vector<InventoryItemType> bestPrizes;
    std::vector<TicketsRewardItem> topCommonPrizes;
    std::vector<TicketsRewardItem> commonPrizes;
    REFLECT_RECORD(NineChestsSettings, bestPrizes, topCommonPrizes, commonPrizes)
};

class SingleChestSettings {
public:
    const std::vector<InventoryItemType>& Rewards() const { return rewards; }
    RewardItemPtr TicketsRewardItem() { return &ticketsRewardItem; }

private:
    std::vector<InventoryItemType> rewards;
    Data::TicketsRewardItem ticketsRewardItem;
    REFLECT_RECORD(SingleChestSettings, rewards, ticketsRewardItem)
};

class ChestsData final : public Asset {
public:
    Data::NineChestsSettings& NineChestsSettings() { return nineChestsSettings; }
    Data::SingleChestSettings& SingleChestSettings() { return singleChestSettings; }

private:
    Data::NineChestsSettings nineChestsSettings;
    Data::SingleChestSettings singleChestSettings;
    REFLECT(ChestsData, Asset, nineChestsSettings, singleChestSettings)
};

/// A random amount in steps.
class CashRangeRewardData {
public:
    struct Range {
        int x = 100, y = 300;
        REFLECT_RECORD(Range, x, y)
    };
    CashRangeRewardData() = default;
    CashRangeRewardData(int min, int max, int step) : cashRange{min, max}, cashStep(step) {}

    const Range& CashRange() const { return cashRange; }
    int CashStep() const { return cashStep; }
    /// The smallest amount plus any number of steps up to the largest; without a step the largest.
    int Generate() const;

private:
    Range cashRange;
    int cashStep = 10;
    REFLECT_RECORD(CashRangeRewardData, cashRange, cashStep)
};

class MetaShopData final : public Asset {
public:
    const std::vector<InventoryItemType>& ItemTypesOrder() const { return itemTypesOrder; }
    const CashRangeRewardData& GetCashRangeRewardData(int slotIndex) const;
    const CashRangeRewardData& GetTicketsRangeRewardData(int slotIndex) const;

private:
    std::vector<InventoryItemType> itemTypesOrder;
    CashRangeRewardData slot1, slot2, slot3;
    CashRangeRewardData ticketsSlot1, ticketsSlot2, ticketsSlot3;
    REFLECT(MetaShopData, Asset, itemTypesOrder, slot1, slot2, slot3, ticketsSlot1, ticketsSlot2, ticketsSlot3)
};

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

class PowerMeterData final : public Asset {
public:
    const std::vector<InventoryItemType>& DefaultSlotRewardTypesOrder() const { return defaultSlotRewardTypesOrder; }
    const CashRangeRewardData& GetTicketsRewardData(int slotIndex) const;
    const std::vector<InventoryItemType>& GetItemRewardOrderData(int slotIndex) const;
    /// Those of the third slot, then the second, then the first.
    std::vector<InventoryItemType> GetItemRewardOrderData() const;
    int GetMaxGenerationIndex() const;

private:
    CashRangeRewardData slot1TicketsRange, slot2TicketsRange, slot3TicketsRange;
    std::vector<InventoryItemType> slot1RewardTypesOrder, slot2RewardTypesOrder, slot3RewardTypesOrder;
    std::vector<InventoryItemType> defaultSlotRewardTypesOrder;
    REFLECT(PowerMeterData, Asset, slot1TicketsRange, slot2TicketsRange, slot3TicketsRange, slot1RewardTypesOrder, slot2RewardTypesOrder,
            slot3RewardTypesOrder, defaultSlotRewardTypesOrder)
};

}  // namespace Mirovane::Data
