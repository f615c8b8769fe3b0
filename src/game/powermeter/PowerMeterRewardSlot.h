#pragma once
#include "engine/animation/Skeleton.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Label.h"
#include "engine/ui/SceneLabel.h"
#include "game/shop/IRewardItem.h"

namespace Mirovane::PowerMeter {

/// The window in the tower that shows a reward: an item, or a number of tickets.
class PowerMeterRewardSlot final : public Component {
public:
    void Initialize(const Data::RewardItemPtr& item);
    const Data::RewardItemPtr& RewardItem() const { return rewardItem; }

private:
    Ref<SpriteRenderer> spriteRenderer;
    Ref<SceneLabel> rewardText;
    Ref<Skeleton> powerMeterAnimator;
    std::string textSlotName, textAttachmentName;  // background of an amount
    Data::RewardItemPtr rewardItem;

    REFLECT(PowerMeterRewardSlot, Component, spriteRenderer, rewardText, powerMeterAnimator, textSlotName, textAttachmentName)
};

}  // namespace Mirovane::PowerMeter
