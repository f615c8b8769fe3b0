#include "game/fair/FunFairUnlockPanel.h"

#include "engine/ui/UiTweens.h"
#include "game/DataHub.h"
#include "game/base/AssetServices.h"
#include "game/base/CurrencyService.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairUnlockService.h"

namespace Mirovane {

using namespace FunFairVariantCellExtension;

static const Data::ItemData& ItemOf(const std::string& itemId) {
    return Data::FunFairDataExtension::GetItemData(*Data::DataHub::Instance().FunFair(), itemId);
}

void FunFairUnlockPanel::OnDestroy() {
    if (canvasGroup) Tweens::Kill(canvasGroup);
    DisposeCells();
}

void FunFairUnlockPanel::Show() {
    Tweens::Kill(canvasGroup);
    canvasGroup->interactable = true;
    Owner().SetActive(true);
    canvasGroup->alpha = 0;
    Tweens::Fade(canvasGroup, 1, 0.3f);
}

void FunFairUnlockPanel::Hide(bool isAnimated) {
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

void FunFairUnlockPanel::SetItemId(const std::string& newItemId) {
    DisposeCells();
    itemId = newItemId;
    const Data::ItemData& item = ItemOf(itemId);
    for (const Data::ItemVariant& variant : item.Variants()) AddCell(item, variant);
}

void FunFairUnlockPanel::AddCell(const Data::ItemData& item, const Data::ItemVariant& variant) {
    if (variant.UnlockType() == ItemUnlockType::None) throw InvalidOperationError("Nothing says how " + item.Id() + " is unlocked");
    auto* cell = Assets::Create<FunFairVariantCell>(Paths::FunFair::GetVariantCellPath(variant.UnlockType()), variantCellsRoot);
    cell->Initialize(item, variant);
    cell->SelectClick.Add(this, &FunFairUnlockPanel::SelectCell);
    if (variant.UnlockType() == ItemUnlockType::Hammers) {
        GetHammersButton(*cell)->Click.Add(this, &FunFairUnlockPanel::UnlockSelectedVariant);
    } else {
        CancellableRewardVideoButton* button = GetRewardedVideoButton(*cell);
        button->Initialize(RewardedVideoPlacement);
        button->OnRewardedVideoButtonShow.Add(this, &FunFairUnlockPanel::RewardedVideoButton_OnRewardedVideoButtonShow);
    }
    variantCells.emplace_back(cell);
}

void FunFairUnlockPanel::DisposeCells() {
    for (const Ref<FunFairVariantCell>& cell : std::exchange(variantCells, {})) {
        if (!cell) continue;
        if (auto* video = GetRewardedVideoButton(*cell)) video->StopRewardRequest();
        Destroy(&cell->Owner());
    }
}

void FunFairUnlockPanel::SelectCell(FunFairVariantCell* cell) {
    if (cell == selectedCell) return;
    if (auto* video = selectedCell ? GetRewardedVideoButton(*selectedCell) : nullptr) {
        video->StopRewardRequest();
        video->Initialize(RewardedVideoPlacement);
    }
    selectedCell = cell;
    for (const Ref<FunFairVariantCell>& each : variantCells) each->SetSelected(each == selectedCell);
    ServicesHub::Instance().GameEventService().FunFairEvents().PreviewItemVariant({itemId, cell->Variant().VariantId()});
}

void FunFairUnlockPanel::RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    const std::string rewardName = "fun_fair_" + itemId + "_" + selectedCell->Variant().VariantId();
    ServicesHub::Instance().GameEventService().FunFairEvents().UnlockItemForRewardedVideo({sender->Placement(), rewardName});
    UnlockSelectedVariant();
}

// A second press, while the panel fades, finds the item built.
void FunFairUnlockPanel::UnlockSelectedVariant() {
    ServicesHub& hub = ServicesHub::Instance();
    if (hub.FunFairUnlockService().GetUnlockedVariantId(itemId)) return;
    hub.CurrencyService().SpendHammers(ItemOf(itemId).PriceHammers());
    hub.FunFairUnlockService().UnlockItem(itemId, selectedCell->Variant().VariantId());
    Finished.Raise(this);
}

}  // namespace Mirovane
