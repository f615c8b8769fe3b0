#pragma once
#include "engine/resources/Asset.h"
#include "game/base/SkinTypes.h"
#include "game/shop/CashRangeRewardData.h"

namespace Mirovane::Data {

/// Settings of the shop with three offers.
class MetaShopData final : public Asset {
public:
    const std::vector<InventoryItemType>& ItemTypesOrder() const { return itemTypesOrder; }
    /// The price of an item.
    const CashRangeRewardData& GetCashRangeRewardData(int slotIndex) const;
    /// The tickets offered for a video if there is no item.
    const CashRangeRewardData& GetTicketsRangeRewardData(int slotIndex) const;

private:
    std::vector<InventoryItemType> itemTypesOrder;
    CashRangeRewardData slot1, slot2, slot3;
    CashRangeRewardData ticketsSlot1, ticketsSlot2, ticketsSlot3;
    REFLECT(MetaShopData, Asset, itemTypesOrder, slot1, slot2, slot3, ticketsSlot1, ticketsSlot2, ticketsSlot3)
};

}  // namespace Mirovane::Data
