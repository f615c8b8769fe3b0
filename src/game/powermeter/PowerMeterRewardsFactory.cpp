/*
 * Builds the three rewards of a visit. Each slot has its own order of item types, cut down to
 * those with something still locked, and a stored index chooses the place in that order. The index
 * moves once per call, not once per slot. Tickets fill a slot for which no item is found.
 */
#include "game/powermeter/PowerMeterRewardsFactory.h"

#include "game/DataHub.h"
#include "game/base/PrefsService.h"
#include "game/powermeter/PowerMeterData.h"
#include "game/shop/ShopService.h"
#include "game/shop/TicketsRewardItem.h"

namespace Mirovane::PowerMeter {

static Data::PowerMeterData& Settings() { return *Data::DataHub::Instance().PowerMeter(); }

int PowerMeterRewardsFactory::GenerationIndex() const { return prefsService.GetInt(Hc::PrefsKeys::PowerMeterGenerationIndex, 0); }
void PowerMeterRewardsFactory::SetGenerationIndex(int value) { prefsService.SetInt(Hc::PrefsKeys::PowerMeterGenerationIndex, value); }

std::vector<InventoryItemType> PowerMeterRewardsFactory::AvailableTypes(int slotIndex) const {
    std::vector<InventoryItemType> types = Settings().GetItemRewardOrderData(slotIndex);
    std::erase_if(types, [this](InventoryItemType type) { return shopService.RewardItemsController().GetLockedCount(type) == 0; });
    return types;
}

std::vector<Data::RewardItemPtr> PowerMeterRewardsFactory::GenerateRewards() {
    std::array orders{AvailableTypes(0), AvailableTypes(1), AvailableTypes(2)};
    // With nothing left for the third slot, it takes over the second slot's types, and the second
    // slot gets the default order. That order is not filtered here, so it can name a type with
    // nothing locked.
    if (orders[2].empty()) {
        orders[2] = orders[1];
        orders[1] = Settings().DefaultSlotRewardTypesOrder();
    }
    // A negative stored index counts as 0; cast directly to size_t it would become a huge number.
    const auto generation = static_cast<size_t>(std::max(GenerationIndex(), 0));
    std::vector<Data::RewardItemPtr> rewards;
    for (int slot = 0; slot < 3; ++slot) {
        const auto& order = orders[static_cast<size_t>(slot)];
        Data::RewardItemPtr reward;
        // With generation 4 and three types, 4 % 3 = 1 picks the second type. The check for an
        // empty order also prevents a modulo by zero.
        if (!order.empty()) reward = shopService.RewardItemsController().GetNextRewardItem(order[generation % order.size()]);
        if (!reward) reward = std::make_shared<Data::TicketsRewardItem>(Settings().GetTicketsRewardData(slot).Generate());
        rewards.push_back(reward);
    }
    const int next = static_cast<int>(generation) + 1;
    // With a maximum of 5, generation 4 stores 0 and the round starts again.
    SetGenerationIndex(next < Settings().GetMaxGenerationIndex() ? next : 0);
    return rewards;
}

}  // namespace Mirovane::PowerMeter
