/*
 * Fills the panel with a cell for each variant of an item and unlocks the one chosen. A cell's
 * action button first selects the cell and then calls back, so selectedCell is set when either
 * unlock method reads it. Both ways end in UnlockSelectedVariant(), which spends the price, stores
 * the variant and raises Finished, on which BuilderScreen hides the panel.
 */
#include "uikit/templates/builder/BuilderUnlockPanel.h"

#include "uikit/templates/TemplateServices.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

void BuilderUnlockPanel::SetItemId(const std::string& newItemId) {
    // The cells of the previous item must go first, or they would stay beside the new ones.
    DisposeVariantCells();
    itemId = newItemId;
    const ItemData& item = BuilderData::Instance().GetItemData(itemId);
    for (const ItemVariant& variant : item.Variants()) {
        // Any type other than Hammers gets the rewarded prefab. For None, the cell's Initialize()
        // then throws.
        const Ref<BuilderVariantCell>& prefab = variant.UnlockType() == ItemUnlockType::Hammers ? hammerVariantCells : rewardedVariantCells;
        BuilderVariantCell* cell = Instantiate(prefab.Get(), variantCellsRoot);
        Add(cell);
        cell->Initialize(itemId, variant, RewardedVideoPlacement, {this, &BuilderUnlockPanel::UnlockSelectedVariant},
                         {this, &BuilderUnlockPanel::UnlockForAdsButton_OnRewardedVideoButtonShow});
        cell->ShowPrice(item.Price());
    }
}

void BuilderUnlockPanel::PreviewSelectedVariant() {
    IBuilderService::Get().Events().PreviewItemVariant({itemId, selectedCell->Variant().VariantId()});
    TemplateServices::PlayKey(IBuilderService::Get().Settings().BuildingPreviewSoundKey());
}

void BuilderUnlockPanel::UnlockSelectedVariant() {
    IBuilderService& builder = IBuilderService::Get();
    if (builder.UnlockService().GetUnlockedVariantId(itemId)) return;  // pressed again while the panel fades out
    builder.Settings().SpendMoney()(BuilderData::Instance().GetItemData(itemId).Price());
    builder.UnlockService().UnlockItem(itemId, selectedCell->Variant().VariantId());
    Finished.Raise(this);
}

void BuilderUnlockPanel::UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType) {
    // A video that didn't end in success unlocks nothing, and the panel stays open for another
    // try.
    if (resultType != AdActionResultType::Success) return;
    const std::string reward = RewardedVideoRewards::GetWithBuilderItemVariant(itemId, selectedCell->Variant().VariantId());
    IBuilderService::Get().Events().UnlockItemForRewardedVideo({RewardedVideoPlacement, reward});
    UnlockSelectedVariant();
}

}  // namespace Modules::UiKit::Builder
