/*
 * Declares a cell that offers one variant and reports presses of its button to the panel.
 */
#pragma once
#include "meta/VariantCell.h"
#include "uikit/templates/builder/BuilderData.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"

namespace Modules::UiKit::Builder {

/// A variant in the builder's unlock panel. Pressing its action button also selects it.
class BuilderVariantCell final : public Meta::VariantCell<BuilderVariantCell, ItemVariant, RewardedVideoAdvertisingButton> {
public:
    using RewardAction = Delegate<void(AdActionResultType)>;

    // Call once per cell, since each call subscribes again. Throws if the variant's unlock type is
    // None.
    void Initialize(const std::string& itemId, const ItemVariant& newVariant, const std::string& rewardedVideoPlacement, Action onHammer,
                    RewardAction onReward);
    void Dispose();

private:
    void UnlockForHammersButton_OnClick();
    void UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType);

    // Called for hammer variants only; the other callback also receives the video's result.
    Action onHammer;
    RewardAction onReward;
    REFLECT(BuilderVariantCell, Component, variantImage, selectionAnimator, selectButton, actionButtonGo, priceLabels)
};

}  // namespace Modules::UiKit::Builder
