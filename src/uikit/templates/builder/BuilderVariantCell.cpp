/*
 * Connects one variant's action button to the panel's callbacks. Initialize() subscribes to either
 * the hammer or the video button, depending on the unlock type, and Dispose() undoes it. Each
 * handler selects the cell before calling back, because the panel unlocks whatever is selected.
 */
#include "uikit/templates/builder/BuilderVariantCell.h"

namespace Modules::UiKit::Builder {

void BuilderVariantCell::Initialize(const std::string&, const ItemVariant& newVariant, const std::string& rewardedVideoPlacement,
                                    Action newOnHammer, RewardAction newOnReward) {
    // Keeps a pointer, so the variant must outlive the cell.
    variant = &newVariant;
    variantImage->sprite = newVariant.Sprite();
    onHammer = std::move(newOnHammer);
    onReward = std::move(newOnReward);
    if (variant->UnlockType() == ItemUnlockType::None) throw InvalidOperationError();
    if (variant->UnlockType() == ItemUnlockType::Hammers) {
        GetHammersButton()->Click.Add(this, &BuilderVariantCell::UnlockForHammersButton_OnClick);
    } else {
        GetRewardedVideoButton()->Initialize(rewardedVideoPlacement);
        GetRewardedVideoButton()->OnSingleRewardedVideoButtonShow.Add(this,
                                                                      &BuilderVariantCell::UnlockForAdsButton_OnRewardedVideoButtonShow);
    }
}

void BuilderVariantCell::Dispose() {
    VariantCell::Dispose();
    // Either button may be missing, so both are checked, rather than the unlock type.
    if (Button* hammers = GetHammersButton()) hammers->Click.Remove(this, &BuilderVariantCell::UnlockForHammersButton_OnClick);
    if (RewardedVideoAdvertisingButton* video = GetRewardedVideoButton())
        video->OnSingleRewardedVideoButtonShow.Remove(this, &BuilderVariantCell::UnlockForAdsButton_OnRewardedVideoButtonShow);
}

void BuilderVariantCell::UnlockForHammersButton_OnClick() {
    SelectButton_OnClick();
    onHammer.Call();
}

void BuilderVariantCell::UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType) {
    // Selects the cell whatever the result; the panel checks for success itself.
    SelectButton_OnClick();
    onReward.Call(resultType);
}

}  // namespace Modules::UiKit::Builder
