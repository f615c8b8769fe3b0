/*
 * Holds the reward settings of the power meter: for each of three slots a range of tickets and an
 * ordered list of items, plus one default order.
 */
#pragma once
#include "engine/resources/Asset.h"
#include "game/base/SkinTypes.h"
#include "game/shop/CashRangeRewardData.h"

namespace Mirovane::Data {

class PowerMeterData final : public Asset {
public:
    const std::vector<InventoryItemType>& DefaultSlotRewardTypesOrder() const { return defaultSlotRewardTypesOrder; }
    const CashRangeRewardData& GetTicketsRewardData(int slotIndex) const;
    // Returns a reference into this asset, valid while the asset lives; the overload without an
    // index builds a new vector instead.
    const std::vector<InventoryItemType>& GetItemRewardOrderData(int slotIndex) const;
    /// Those of the third slot come first, then the second, then the first.
    std::vector<InventoryItemType> GetItemRewardOrderData() const;
    int GetMaxGenerationIndex() const;

private:
    CashRangeRewardData slot1TicketsRange, slot2TicketsRange, slot3TicketsRange;
    std::vector<InventoryItemType> slot1RewardTypesOrder, slot2RewardTypesOrder, slot3RewardTypesOrder;
    // Separate from the three slot lists: neither the joined order nor GetMaxGenerationIndex takes
    // it into account.
    std::vector<InventoryItemType> defaultSlotRewardTypesOrder;
    REFLECT(PowerMeterData, Asset, slot1TicketsRange, slot2TicketsRange, slot3TicketsRange, slot1RewardTypesOrder, slot2RewardTypesOrder,
            slot3RewardTypesOrder, defaultSlotRewardTypesOrder)
};

}  // namespace Mirovane::Data
