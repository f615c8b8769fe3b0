/*
 * Maps a slot index to one of three ranges, kept separately for item prices and for ticket
 * amounts.
 */
#include "game/shop/MetaShopData.h"

#include "game/shop/RewardSlots.h"

namespace Mirovane::Data {

const CashRangeRewardData& MetaShopData::GetCashRangeRewardData(int slotIndex) const { return Slot(slotIndex, slot1, slot2, slot3); }
const CashRangeRewardData& MetaShopData::GetTicketsRangeRewardData(int slotIndex) const {
    return Slot(slotIndex, ticketsSlot1, ticketsSlot2, ticketsSlot3);
}

}  // namespace Mirovane::Data
