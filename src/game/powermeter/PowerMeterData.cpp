/*
 * Looks up the ticket ranges and item orders of the three power meter slots, either for one slot
 * or joined together.
 */
#include "game/powermeter/PowerMeterData.h"

#include <algorithm>

#include "game/shop/RewardSlots.h"

namespace Mirovane::Data {

const CashRangeRewardData& PowerMeterData::GetTicketsRewardData(int slotIndex) const {
    return Slot(slotIndex, slot1TicketsRange, slot2TicketsRange, slot3TicketsRange);
}
const std::vector<InventoryItemType>& PowerMeterData::GetItemRewardOrderData(int slotIndex) const {
    return Slot(slotIndex, slot1RewardTypesOrder, slot2RewardTypesOrder, slot3RewardTypesOrder);
}

// Joins the lists into a new vector; an item that occurs in several of them is kept each time.
std::vector<InventoryItemType> PowerMeterData::GetItemRewardOrderData() const {
    std::vector<InventoryItemType> all;
    for (const auto* order : {&slot3RewardTypesOrder, &slot2RewardTypesOrder, &slot1RewardTypesOrder})
        all.insert(all.end(), order->begin(), order->end());
    return all;
}

int PowerMeterData::GetMaxGenerationIndex() const {
    // The length of the longest list: 4, 6 and 5 items give 6, and three empty lists give 0.
    return static_cast<int>(std::max({slot1RewardTypesOrder.size(), slot2RewardTypesOrder.size(), slot3RewardTypesOrder.size()}));
}

}  // namespace Mirovane::Data
