/*
 * Declares the panel that offers an item's variants, for hammers or for a rewarded video.
 */
#pragma once
#include "meta/UnlockPanel.h"
#include "uikit/templates/builder/BuilderVariantCell.h"

namespace Modules::UiKit::Builder {

/// Lets the player choose a new item's variant.
class BuilderUnlockPanel final : public Meta::UnlockPanel<BuilderUnlockPanel, BuilderVariantCell> {
public:
    // Given to each cell's video button and reported along with the reward.
    static constexpr const char* RewardedVideoPlacement = "BuilderUnlock";

    void SetItemId(const std::string& newItemId);
    void UnlockSelectedVariant();

protected:
    void PreviewSelectedVariant() override;

private:
    void UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType);

    // Prefabs, not live cells: SetItemId() instantiates one of them for each variant.
    Ref<BuilderVariantCell> hammerVariantCells, rewardedVariantCells;
    REFLECT(BuilderUnlockPanel, Component, canvasGroup, variantCellsRoot, hammerVariantCells, rewardedVariantCells)
};

}  // namespace Modules::UiKit::Builder
