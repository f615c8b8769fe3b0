/*
 * Keeps a copy of one reward and shows it through an image, a label and a skeleton attachment.
 */
#pragma once
#include "engine/animation/Skeleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "uikit/templates/PowerMeterSettings.h"

namespace Modules::UiKit {

using Engine::Image;
using Engine::Label;

/// The window in the tower that shows a reward.
class PowerMeterRewardSlot : public Engine::Component {
public:
    // Refers to the slot's own copy, which the next Initialize overwrites. Before the first one it
    // is a Money reward of 0.
    const PowerMeterReward& RewardItem() const { return rewardItem; }
    virtual void Initialize(const PowerMeterReward& currentRewardItem);
    virtual void SetAttachmentEnabled(bool enabled);

private:
    Ref<Image> image;
    Ref<Label> rewardText;
    Ref<Engine::Skeleton> powerMeterAnimator;
    std::string textSlotName, textAttachmentName;  // background of an amount
    PowerMeterReward rewardItem;
    REFLECT(PowerMeterRewardSlot, Engine::Component, image, rewardText, powerMeterAnimator, textSlotName, textAttachmentName)
};

}  // namespace Modules::UiKit
