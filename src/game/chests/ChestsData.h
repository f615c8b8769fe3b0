/*
 * Keeps the configured prizes of both kinds of chest room in one asset. Item types are given out
 * read-only, while ticket prizes are given out as pointers to the elements stored here, so the
 * asset must outlive whoever holds one.
 */
#pragma once
#include "game/shop/IRewardItem.h"
#include "game/shop/TicketsRewardItem.h"

namespace Mirovane::Data {

/// Settings of the chest rooms.
class NineChestsSettings {
public:
    const std::vector<InventoryItemType>& BestPrizes() const { return bestPrizes; }
    std::vector<RewardItemPtr> TopCommonPrizes();
    std::vector<RewardItemPtr> CommonPrizes();

private:
    // Types rather than items: NineChests asks the shop for the next item of a type.
    std::vector<InventoryItemType> bestPrizes;
    std::vector<TicketsRewardItem> topCommonPrizes;
    std::vector<TicketsRewardItem> commonPrizes;
    REFLECT_RECORD(NineChestsSettings, bestPrizes, topCommonPrizes, commonPrizes)
};

class SingleChestSettings {
public:
    const std::vector<InventoryItemType>& Rewards() const { return rewards; }
    // Points into this record, so a copy of the settings has a different ticket prize.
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

}  // namespace Mirovane::Data
