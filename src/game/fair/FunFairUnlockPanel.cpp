/*
 * Builds one cell per variant of the chosen item and turns a press on a cell's button into a
 * finished unlock. Hammer buttons lead straight to UnlockSelectedVariant, while video buttons get
 * there only after a successful video. That method checks, pays, stores the choice and raises
 * Finished, in this order.
 */
#include "game/fair/FunFairUnlockPanel.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/CurrencyService.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/RewardedVideos.h"
#include "game/fair/FunFairUnlockService.h"

namespace Mirovane {

static const Data::ItemData& ItemOf(const std::string& itemId) {
    return Data::FunFairDataExtension::GetItemData(*Data::DataHub::Instance().FunFair(), itemId);
}

void FunFairUnlockPanel::SetItemId(const std::string& newItemId) {
    // The previous item's cells go first, so that cells of two items are never mixed under one
    // itemId.
    DisposeVariantCells();
    itemId = newItemId;
    const Data::ItemData& item = ItemOf(itemId);
    for (const Data::ItemVariant& variant : item.Variants()) AddCell(item, variant);
}

void FunFairUnlockPanel::AddCell(const Data::ItemData& item, const Data::ItemVariant& variant) {
    // Rejected before a cell is created, because the unlock type selects which cell to
    // instantiate.
    if (variant.UnlockType() == ItemUnlockType::None) throw InvalidOperationError("There is no unlock type for " + item.Id());
    FunFairVariantCell* cell =
        ServicesHub::Instance().AssetServices().FunFair().InstantiateVariantCell(variant.UnlockType(), variantCellsRoot);
    Add(cell);
    cell->Initialize(item.Id(), variant);
    // Shown for both unlock types, since UnlockSelectedVariant spends the price in either case.
    cell->ShowPrice(item.PriceHammers());
    if (variant.UnlockType() == ItemUnlockType::Hammers) {
        cell->GetHammersButton()->Click.Add(this, &FunFairUnlockPanel::UnlockSelectedVariant);
    } else {
        CancellableRewardVideoButton* button = cell->GetRewardedVideoButton();
        button->Initialize(RewardedVideoPlacement);
        button->OnRewardedVideoButtonShow.Add(this, &FunFairUnlockPanel::RewardedVideoButton_OnRewardedVideoButtonShow);
    }
}

void FunFairUnlockPanel::PreviewSelectedVariant() {
    ServicesHub::Instance().GameEventService().FunFairEvents().PreviewItemVariant({itemId, selectedCell->Variant().VariantId()});
}

void FunFairUnlockPanel::RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result) {
    // With any other result nothing is unlocked or reported, and the panel stays as it was.
    if (result != AdActionResultType::Success) return;
    // Built from the selected cell, not from the sender, to match the variant that
    // UnlockSelectedVariant will build.
    const std::string rewardName = RewardedVideoRewards::GetWithFunFairItemVariant(itemId, selectedCell->Variant().VariantId());
    ServicesHub::Instance().GameEventService().FunFairEvents().UnlockItemForRewardedVideo({sender->Placement(), rewardName});
    UnlockSelectedVariant();
}

// If it is pressed again while the panel fades out, the item is already built.
void FunFairUnlockPanel::UnlockSelectedVariant() {
    ServicesHub& hub = ServicesHub::Instance();
    if (hub.FunFairUnlockService().GetUnlockedVariantId(itemId)) return;
    // Paid before UnlockItem, which raises an event, so its listeners run after the spending.
    hub.CurrencyService().SpendHammers(ItemOf(itemId).PriceHammers());
    hub.FunFairUnlockService().UnlockItem(itemId, selectedCell->Variant().VariantId());
    Finished.Raise(this);
}

}  // namespace Mirovane
