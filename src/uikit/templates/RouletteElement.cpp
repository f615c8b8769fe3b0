/*
 * Fills one wheel segment from a reward and shows either its available or its claimed look;
 * Initialize sets the contents, and RefreshVisual must follow to switch the looks.
 */
#include "uikit/templates/RouletteElement.h"

#include <fmt/format.h>

namespace Modules::UiKit {

void RouletteElement::Initialize(RouletteRewardPtr reward) {
    rouletteReward = std::move(reward);
    // Old icons and text stay set; RefreshVisual turns off both roots when there is no reward.
    if (!rouletteReward) return;
    activeIcon->sprite = rouletteReward->rewardSprite;
    claimedIcon->sprite = rouletteReward->rewardInactiveSprite;
    textInfo->text = fmt::format("{}", rouletteReward->rewardAmount);
    textInfo->Owner().SetActive(rouletteReward->rewardType == RouletteRewardType::Money);
}

void RouletteElement::RefreshVisual() {
    RouletteUtil::SetObjectActive(*availableRoot, rouletteReward && rouletteReward->isActive);
    RouletteUtil::SetObjectActive(*claimedRoot, rouletteReward && !rouletteReward->isActive);
}

}  // namespace Modules::UiKit
