#include "uikit/templates/builder/BuilderUnlockPanel.h"

#include "engine/ui/UiTweens.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

// ---- BuilderVariantCell

void BuilderVariantCell::Initialize(const std::string&, const ItemVariant& newVariant, const std::string& rewardedVideoPlacement,
                                    Action newOnHammer, RewardAction newOnReward) {
    variant = &newVariant;
    variantImage->sprite = newVariant.Sprite();
    onHammer = std::move(newOnHammer);
    onReward = std::move(newOnReward);
    if (variant->UnlockType() == ItemUnlockType::Hammers) {
        GetHammersButton()->Click.Add(this, &BuilderVariantCell::UnlockForHammersButton_OnClick);
    } else if (variant->UnlockType() == ItemUnlockType::RewardedVideo) {
        GetRewardedVideoButton()->Initialize(rewardedVideoPlacement);
        GetRewardedVideoButton()->OnSingleRewardedVideoButtonShow.Add(this, &BuilderVariantCell::UnlockForAdsButton_OnRewardedVideoButtonShow);
    } else {
        throw InvalidOperationError();
    }
}

void BuilderVariantCell::Dispose() {
    if (variant->UnlockType() == ItemUnlockType::Hammers) {
        GetHammersButton()->Click.Remove(this, &BuilderVariantCell::UnlockForHammersButton_OnClick);
        return;
    }
    GetRewardedVideoButton()->StopRewardRequest();
    GetRewardedVideoButton()->OnSingleRewardedVideoButtonShow.Remove(this, &BuilderVariantCell::UnlockForAdsButton_OnRewardedVideoButtonShow);
}

void BuilderVariantCell::ShowPrice(int price) {
    for (const Ref<Label>& label : priceLabels) label->text = fmt::format("{}", price);
}

void BuilderVariantCell::UnlockForHammersButton_OnClick() {
    SelectClick.Raise(this);
    onHammer.Call();
}

void BuilderVariantCell::UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType) {
    SelectClick.Raise(this);
    onReward.Call(resultType);
}

// ---- BuilderUnlockPanel

void BuilderUnlockPanel::OnDestroy() {
    DisposeVariantCells();
    if (canvasGroup) Tweens::Kill(canvasGroup);
}

void BuilderUnlockPanel::Show() {
    Tweens::Kill(canvasGroup);
    canvasGroup->interactable = true;
    Owner().SetActive(true);
    canvasGroup->alpha = 0;
    Tweens::Fade(canvasGroup, 1, 0.3f);
}

void BuilderUnlockPanel::Hide(bool isAnimated) {
    Tweens::Kill(canvasGroup);
    canvasGroup->interactable = false;
    const auto deactivate = [this] { Owner().SetActive(false); };
    if (isAnimated) {
        Tweens::Fade(canvasGroup, 0, 0.3f).OnComplete(this, deactivate);
        return;
    }
    canvasGroup->alpha = 0;
    deactivate();
}

void BuilderUnlockPanel::SetItemId(const std::string& newItemId) {
    DisposeVariantCells();
    itemId = newItemId;
    const ItemData& item = BuilderData::Instance().GetItemData(itemId);
    for (const ItemVariant& variant : item.Variants()) {
        const Ref<BuilderVariantCell>& prefab = variant.UnlockType() == ItemUnlockType::Hammers ? hammerVariantCells : rewardedVariantCells;
        BuilderVariantCell* cell = Instantiate(prefab.Get(), variantCellsRoot);
        variantCells.emplace_back(cell);
        cell->Initialize(itemId, variant, RewardedVideoPlacement, {this, &BuilderUnlockPanel::UnlockSelectedVariant},
                         {this, &BuilderUnlockPanel::UnlockForAdsButton_OnRewardedVideoButtonShow});
        cell->ShowPrice(item.Price());
        cell->SelectClick.Add(this, &BuilderUnlockPanel::SelectCell);
    }
}

void BuilderUnlockPanel::DisposeVariantCells() {
    for (const Ref<BuilderVariantCell>& cell : std::exchange(variantCells, {})) {
        if (!cell) continue;
        cell->SelectClick.Remove(this, &BuilderUnlockPanel::SelectCell);
        cell->Dispose();
        Destroy(&cell->Owner());
    }
    selectedCell = nullptr;
}

void BuilderUnlockPanel::SelectCell(BuilderVariantCell* cellToSelect) {
    if (cellToSelect == selectedCell) return;
    if (selectedCell && selectedCell->Variant().UnlockType() == ItemUnlockType::RewardedVideo) {
        selectedCell->GetRewardedVideoButton()->StopRewardRequest();
        selectedCell->GetRewardedVideoButton()->Initialize(RewardedVideoPlacement);
    }
    selectedCell = cellToSelect;
    for (const Ref<BuilderVariantCell>& cell : variantCells) cell->SetSelected(cell == selectedCell);
    TheBuilder::Get().Events().PreviewItemVariant({itemId, selectedCell->Variant().VariantId()});
    TemplateServices::PlayKey(TheBuilder::Get().Settings().BuildingPreviewSoundKey());
}

// A second press, while the panel fades, finds the item built.
void BuilderUnlockPanel::UnlockSelectedVariant() {
    IBuilderService& builder = TheBuilder::Get();
    if (builder.UnlockService().GetUnlockedVariantId(itemId)) return;
    builder.Settings().SpendMoney()(BuilderData::Instance().GetItemData(itemId).Price());
    builder.UnlockService().UnlockItem(itemId, selectedCell->Variant().VariantId());
    Finished.Raise(this);
}

void BuilderUnlockPanel::UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType) {
    if (resultType != AdActionResultType::Success) return;
    const std::string reward = RewardedVideoRewards::GetWithBuilderItemVariant(itemId, selectedCell->Variant().VariantId());
    TheBuilder::Get().Events().UnlockItemForRewardedVideo({RewardedVideoPlacement, reward});
    UnlockSelectedVariant();
}

}  // namespace Modules::UiKit::Builder
