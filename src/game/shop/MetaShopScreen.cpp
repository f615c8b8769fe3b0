/*
 * Leads the player through a visit to the shop. Initialize generates one offer for each slot and
 * places the shop view in the game world. An opened slot shows a panel for its item or tickets,
 * and only when that closes does the shop react. Once no slot can be opened any more, the slots
 * fade out and the continue button fades in. Both buttons leave through the same handler.
 */
#include "game/shop/MetaShopScreen.h"

#include <algorithm>

#include "engine/ui/UiTweens.h"
#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/levels/LevelExitService.h"
#include "game/shop/TicketsRewardItem.h"

namespace Mirovane::Gui {

void MetaShopScreen::OnWake() {
    slotsCanvasGroup->Owner().SetActive(true);
    continueCanvasGroup->Owner().SetActive(false);
}

void MetaShopScreen::OnEnable() {
    Listen(buttonClose->Click, &MetaShopScreen::CloseButton_OnClick);
    Listen(continueButton->Click, &MetaShopScreen::CloseButton_OnClick);
}

void MetaShopScreen::Initialize() {
    ServicesHub& hub = ServicesHub::Instance();
    const auto infos =
        MetaShop::MetaShopRewardsFactory(hub.PrefsService(), hub.ShopService()).GenerateSlots(static_cast<int>(slots.size()));
    // There is one info for each slot, as GenerateSlots was given the number of slots.
    for (size_t i = 0; i < slots.size(); ++i) slots[i]->Init(infos[i], {this, &MetaShopScreen::RewardSlot_OnOpen});
    // The view is placed under the game root and not under this screen, so OnDestroy has to remove
    // it separately.
    shopView = hub.AssetServices().MetaShop().InstantiateMetaShopView(GameManager::Instance()->GameRoot());
    hub.GameEventService().MetaShopEvents().EnterScreen();
}

void MetaShopScreen::RewardSlot_OnOpen(MetaShopRewardSlot& slot) {
    // A panel left from an earlier slot must go before its reference is overwritten below.
    DisposePanels();
    if (const std::optional<InventoryItem> item = slot.RewardItem().CreateInventoryItem()) {
        newItemUnlockPanel = NewItemUnlockPanel::Create(*item);
        Listen(newItemUnlockPanel->PrepareClose, this, [this](NewItemUnlockPanel*) {
            // Forgets the panel that is closing itself, so that DisposePanels doesn't destroy it
            // as well.
            newItemUnlockPanel = nullptr;
            ReactToPurchase();
        });
    } else if (Data::RewardItemExtension::IsTicketsReward(&slot.RewardItem())) {
        rewardTicketsPanel = RewardTicketsPanel::Create(slot.RewardItem());
        Listen(rewardTicketsPanel->PrepareClose, &MetaShopScreen::ReactToPurchase);
        rewardTicketsPanel->Show();
    } else {
        ReactToPurchase();
    }
}

void MetaShopScreen::ReactToPurchase() {
    shopView->PlayBuyingAnimation();
    // Slots for which CanBeOpened is false don't count, so the screen moves on even if some offers
    // remain unopened.
    const bool isSomethingLeft =
        std::any_of(slots.begin(), slots.end(), [](const auto& slot) { return !slot->IsOpened() && slot->CanBeOpened(); });
    if (isSomethingLeft) return;
    // Disabled before the fade, so that no slot can be tapped during the 0.3 seconds.
    slotsCanvasGroup->interactable = false;
    // The id lets OnDestroy stop the tween; otherwise ShowContinue could run on a destroyed
    // screen.
    Tweens::Fade(slotsCanvasGroup, 0, 0.3f).SetId(this).OnComplete(this, &MetaShopScreen::ShowContinue);
}

void MetaShopScreen::ShowContinue() {
    slotsCanvasGroup->Owner().SetActive(false);
    // Made transparent before it is activated, so that it doesn't flash up at full opacity.
    continueCanvasGroup->alpha = 0;
    continueCanvasGroup->interactable = true;
    continueCanvasGroup->Owner().SetActive(true);
    Tweens::Fade(continueCanvasGroup, 1, 0.3f).SetId(this);
}

void MetaShopScreen::CloseButton_OnClick() {
    // The exchange lets only the first tap through, so RunAfterMetaShop is called once per screen.
    if (!std::exchange(hasLeft, true)) ServicesHub::Instance().LevelExitService().RunAfterMetaShop();
}

void MetaShopScreen::DisposePanels() {
    if (newItemUnlockPanel) Destroy(&newItemUnlockPanel->Owner());
    if (rewardTicketsPanel) Destroy(&rewardTicketsPanel->Owner());
}

void MetaShopScreen::OnDestroy() {
    Tweens::Kill(this, TweenMatch::Id);
    // Still null if Initialize was never called.
    if (shopView) Destroy(&shopView->Owner());
    DisposePanels();
}

}  // namespace Mirovane::Gui
