/*
 * Draws one shop cell from the item it holds and passes taps on to the shop service. UpdateInfo
 * stores the item and picks one of two appearances, each of which sets all the parts, so a reused
 * cell keeps nothing of its previous look. The tap handler doesn't change the frame itself: that
 * follows from the ItemSelected event.
 */
#include "game/shop/ShopItemView.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane {

void ShopItemView::OnWake() { shopService = &ServicesHub::Instance().ShopService(); }

void ShopItemView::OnEnable() {
    Listen(button->Click, &ShopItemView::Button_OnClick);
    // Every cell redraws on any selection, since the one selected before has to lose its frame.
    Listen(ServicesHub::Instance().GameEventService().ShopEvents().ItemSelected, this, [this](const ShopItemPtr&) { UpdateInfo(item); });
}

void ShopItemView::UpdateInfo(const ShopItemPtr& newItem) {
    item = newItem;
    if (item) ShowItem(*item);
    else ShowUnknownItem();
}

void ShopItemView::ShowItem(const ShopItem& shopItem) {
    itemIcon->sprite = ServicesHub::Instance().AssetServices().Shop().LoadIcon(shopItem.InventoryItem);
    itemIcon->Owner().SetActive(true);
    button->interactable = shopService->IsItemSelectable(shopItem);
    selectedFrame->SetActive(shopService->IsItemSelected(shopItem));
    unknownItemIcon->Owner().SetActive(false);
    background->Owner().SetActive(true);
    newIcon->Owner().SetActive(shopItem.IsNew);
}

void ShopItemView::ShowUnknownItem() {
    itemIcon->sprite = nullptr;
    itemIcon->Owner().SetActive(false);
    button->interactable = false;
    selectedFrame->SetActive(false);
    unknownItemIcon->Owner().SetActive(true);
    background->Owner().SetActive(true);
    newIcon->Owner().SetActive(false);
}

void ShopItemView::Button_OnClick() {
    if (item) shopService->TrySelectItem(item);
}

void ShopItemView::ResetHighlight() {
    // A stopped tween can leave the cell enlarged, hence the explicit scale.
    Tweens::Kill(this, TweenMatch::Id);
    GetTransform().SetLocalScale(1);
    if (foreground) Destroy(foreground.Get());
}

void ShopItemView::PlayHighlightAnimation(const Action& onComplete) {
    // Clears an earlier run first, so that a second canvas isn't added on top of the first.
    ResetHighlight();
    foreground = Owner().AddComponent<Canvas>(false);
    foreground->overridesSorting = true;
    foreground->sortingOrder = 1;
    foreground->SetEnabled(true);
    // Two loops of half the duration each: with the defaults, 0.3 s up to 1.25 and 0.3 s back.
    Tweens::Scale(this, highlightTargetScale, highlightDuration / 2)
        .SetEase(highlightItemCurve)
        .SetLoops(2, LoopType::Yoyo)
        .SetId(this)
        .OnComplete(this, &ShopItemView::ResetHighlight)
        .OnComplete(onComplete);
}

}  // namespace Mirovane
