/*
 * Shows a reward either as a number of tickets or as an item's icon, switching the other display
 * off so that a slot can be initialized again with a different kind.
 */
#include "game/powermeter/PowerMeterRewardSlot.h"

#include "game/shop/TicketsRewardItem.h"

namespace Mirovane::PowerMeter {

void PowerMeterRewardSlot::Initialize(const Data::RewardItemPtr& item) {
    rewardItem = item;
    const bool isTickets = Data::RewardItemExtension::IsTicketsReward(item);
    powerMeterAnimator->SetAttachment(textSlotName, isTickets ? textAttachmentName : "");
    rewardText->Owner().SetActive(isTickets);
    spriteRenderer->Owner().SetActive(!isTickets);
    if (isTickets) {
        rewardText->text = fmt::format("{}", item->RewardAmount());
    } else {
        const Sprite* icon = item->GetIcon();
        // An item without an icon clears the texture, so that no earlier picture remains.
        spriteRenderer->texture = icon ? icon->texture : nullptr;
    }
}

}  // namespace Mirovane::PowerMeter
