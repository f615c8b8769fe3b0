/*
 * Runs the single chest, from the offer to the prize and the closing callback. Initialize chooses
 * between a free claim and a video, and both lead to OpenChest, while declining goes straight to
 * HideScreen. PaidPrizes holds a prize from the moment the player is entitled to it until
 * GiveChestItemReward. An inventory item is given as soon as the chest starts to open, tickets
 * only when their panel appears.
 */
#include "game/chests/GuiSingleChest.h"

#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/base/MetaEvents.h"
#include "game/shop/PaidPrizes.h"
#include "game/shop/TicketsRewardItem.h"
#include "game/sound/SoundCues.h"

namespace Mirovane::Gui {

void GuiSingleChest::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    giftOpenConfetti->SetActive(false);
    Owner().AddComponent<SingleChestSoundController>();
}

void GuiSingleChest::OnEnable() {
    Listen(claimButton->Click, &GuiSingleChest::ClaimButton_OnClick);
    Listen(rewardButton->OnRewardedVideoButtonShow, &GuiSingleChest::RewardedVideoButton_OnRewardedVideoButtonShow);
    Listen(rewardButton->OnSkipButtonClick, &GuiSingleChest::HideScreen);
}

void GuiSingleChest::Initialize(const Data::RewardItemPtr& rewardItem, const RewardedVideoPlacementSettings& settings,
                                const std::string& rewardedVideoPlacement, const Action& onHideScreen) {
    chestItem = rewardItem;
    placement = rewardedVideoPlacement;
    // Drops earlier handlers, so a second Initialize doesn't notify the previous owner too.
    OnHideScreen.Clear();
    OnHideScreen.Add(onHideScreen);
    rewardButton->Owner().SetActive(settings.showAdsState == RewardedVideoShowingAdsState::Rewarded);
    const bool isFree = settings.showAdsState == RewardedVideoShowingAdsState::FreeReward;
    claimButton->Owner().SetActive(isFree);
    if (isFree) PaidPrizes::Add(*chestItem);  // it can't be declined, so it isn't lost if the game is closed now
    rewardButton->Initialize(placement);
}

void GuiSingleChest::OpenChest(const std::optional<std::string>& adPlacement) {
    if (newItemUnlockPanel) throw InvalidOperationError();
    if (std::exchange(isOpened, true)) return;  // ignores a second click
    // Only for a video, since Initialize has already registered the free prize.
    if (adPlacement) PaidPrizes::Add(*chestItem);
    if (Data::RewardItemExtension::IsTicketsReward(chestItem)) {
        rewardTicketsPanel = RewardTicketsPanel::Create(*chestItem);
        Listen(rewardTicketsPanel->PrepareClose, &GuiSingleChest::HideScreen);
    }
    safe->Open();
    gameEventService->ChestEvents().BeginChestOpen();
    // The item's panel is only a presentation, so the item can be given now. Tickets wait for
    // ShowPrize and stay registered until then.
    if (!rewardTicketsPanel) GiveChestItemReward(adPlacement);

    buttonsRootCanvasGroup->interactable = false;
    // Makes the buttons vanish without deactivating them; interactable alone would leave them
    // visible.
    buttonsRootCanvasGroup->GetTransform().SetLocalScale({0, 0, 0});
    Tweens::Sequence(this)
        .Wait(1)
        .Then([this] {
            giftOpenConfetti->SetActive(true);
            // The burst comes one second after the safe starts to open, and the prize 0.2 seconds
            // later, at 1.2 seconds.
            for (ParticleSystem* system : chestParticleSystems) system->Restart();
        })
        .Wait(0.2f)
        .Then([this, adPlacement] { ShowPrize(adPlacement); });
}

void GuiSingleChest::ShowPrize(const std::optional<std::string>& adPlacement) {
    if (rewardTicketsPanel) {
        GiveChestItemReward(adPlacement);
        return rewardTicketsPanel->Show();
    }
    // A prize other than tickets must create an inventory item, because the result is
    // dereferenced.
    newItemUnlockPanel = NewItemUnlockPanel::Create(*chestItem->CreateInventoryItem());
    Listen(newItemUnlockPanel->PrepareClose, &GuiSingleChest::NewItemUnlockPanel_OnPrepareClose);
}

void GuiSingleChest::GiveChestItemReward(const std::optional<std::string>& adPlacement) {
    // Ends the registration made in Initialize or OpenChest, so the prize isn't given out a second
    // time.
    PaidPrizes::Remove(*chestItem);
    chestItem->TryGive();
    gameEventService->ChestEvents().ClaimChestItem({adPlacement, chestItem->GetRewardName(), chestItem->CreateInventoryItem().has_value()});
}

void GuiSingleChest::RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result == AdActionResultType::Success) OpenChest(placement);
}

void GuiSingleChest::NewItemUnlockPanel_OnPrepareClose(NewItemUnlockPanel*) {
    // The panel is closing by itself, so OnDestroy must not destroy it as well.
    newItemUnlockPanel = nullptr;
    gameEventService->ChestEvents().PrepareUnlockItemPanelClose();
    HideScreen();
}

void GuiSingleChest::HideScreen() {
    OnHideScreen.Raise();
    // Makes the event fire once per Initialize, even if both a button and a panel end up here.
    OnHideScreen.Clear();
}

void GuiSingleChest::OnDestroy() {
    // The opening sequence captures this object and must not outlive it.
    Tweens::Kill(this, TweenMatch::Id);
    if (newItemUnlockPanel) Destroy(&newItemUnlockPanel->Owner());
    if (rewardTicketsPanel) Destroy(&rewardTicketsPanel->Owner());
}

}  // namespace Mirovane::Gui
