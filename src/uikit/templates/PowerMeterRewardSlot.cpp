/*
 * Fills a window with a reward: money gets its amount and the attachment behind it, a prize only
 * its sprite.
 */
#include "uikit/templates/PowerMeterRewardSlot.h"

#include <fmt/format.h>

namespace Modules::UiKit {

void PowerMeterRewardSlot::Initialize(const PowerMeterReward& currentRewardItem) {
    rewardItem = currentRewardItem;
    const bool isMoney = rewardItem.rewardType == PowerMeterRewardType::Money;
    SetAttachmentEnabled(isMoney);
    // Switching the label off for a prize also keeps an earlier amount from showing, since the
    // text isn't cleared.
    rewardText->Owner().SetActive(isMoney);
    if (isMoney) rewardText->text = fmt::format("{}", rewardItem.rewardAmount);
    image->sprite = rewardItem.rewardSprite;
}

void PowerMeterRewardSlot::SetAttachmentEnabled(bool enabled) {
    powerMeterAnimator->SetAttachment(textSlotName, enabled ? textAttachmentName : "");
}

}  // namespace Modules::UiKit
