/*
 * Shows the next goal by walking through the unlock order, once on enabling and again after each
 * unlock.
 */
#include "game/fair/FunFairGoalIcon.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairUnlockService.h"

namespace Mirovane {

void FunFairGoalIcon::OnEnable() {
    Refresh();
    Listen(ServicesHub::Instance().GameEventService().FunFairEvents().ItemUnlocked, this,
           [this](const FunFairEvents::ItemUnlockInfo&) { Refresh(); });
}

void FunFairGoalIcon::Refresh() {
    ServicesHub& hub = ServicesHub::Instance();
    for (const Data::ItemData& item : Data::DataHub::Instance().FunFair()->ItemsUnlockOrder()) {
        // Items without variants are passed over, since front() below needs at least one.
        if (item.Variants().empty() || hub.FunFairUnlockService().GetUnlockedVariantId(item.Id())) continue;
        // No variant is unlocked yet, so the first one stands for the item. If no item is left,
        // the sprite stays unchanged.
        GetComponent<Image>()->sprite = hub.AssetServices().FunFair().LoadItemVariantSprite(item.Id(), item.Variants().front().VariantId());
        return;
    }
}

}  // namespace Mirovane
