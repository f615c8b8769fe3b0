/*
 * Uses up hits until the limit and adds up the locked items of the tester's reward types.
 */
#include "game/powermeter/PowerMeterService.h"

#include "game/DataHub.h"
#include "game/powermeter/PowerMeterData.h"

namespace Hc::Services {

bool PowerMeterService::TryHit() {
    // A refused hit leaves the count unchanged, so it cannot pass the maximum.
    if (!CanHit()) return false;
    ++hits;
    return true;
}

bool PowerMeterService::HasLockedRewardItems() {
    int locked = 0;
    for (const Mirovane::InventoryItemType type : Mirovane::Data::DataHub::Instance().PowerMeter()->GetItemRewardOrderData())
        locked += shopService->RewardItemsController().GetLockedCount(type);
    return locked != 0;
}

}  // namespace Hc::Services
