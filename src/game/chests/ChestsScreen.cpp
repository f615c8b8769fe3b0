/*
 * Runs a visit to the nine chests, from dealing the prizes to leaving the room. A click pays with
 * a key or an interstitial, OpenChest takes the next prize in line and registers it with
 * PaidPrizes, and the burst of the chest claims it. UpdatePanels is the central step: it compares
 * the keys and the counters with what is on display and decides when the room closes. Prize panels
 * hold that closing back until they are dismissed. Every way out ends in HideScreen, which runs
 * its body once.
 */
#include "game/chests/ChestsScreen.h"

#include "engine/base/Log.h"
#include "framework/Services.h"
#include "game/ServicesHub.h"
#include "game/ads/InterstitialPresenters.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/chests/ChestsService.h"
#include "game/levels/LevelExitService.h"
#include "game/shop/PaidPrizes.h"
#include "game/sound/SoundCues.h"

namespace Mirovane::Gui {

void ChestsScreen::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    currencyService = &hub.CurrencyService();
    chestsService = &hub.Chests();
    gameEventService = &hub.GameEventService();
    Owner().AddComponent<ChestsScreenSoundsController>();
    // Asks for its first advertisement as it wakes, which is before the chests are created.
    Owner().AddComponent<InterstitialNineChestsScreen>();
    // If the chests can't be created, leave the room again.
    if (!Guarded("The nine chests", this, [this] { Initialize({this, &ChestsScreen::ChestItem_OnClaimed}); }))
        Tweens::Sequence(this).Then(&ChestsScreen::HideScreen);
}

void ChestsScreen::OnEnable() {
    Listen(rewardVideoButton->OnSkipButtonClick, &ChestsScreen::RewardVideoButton_OnSkipButtonClick);
    Listen(rewardVideoButton->OnRewardedVideoButtonShow, &ChestsScreen::RewardVideoButton_OnRewardedVideoButtonShow);
}

void ChestsScreen::Initialize(const OnClaimed& onClaimedCallback) {
    onClaimed = onClaimedCallback;
    openedChests = claimedChests = 0;
    inInterstitialProgress = alreadyClosing = false;
    bestPrizeChestsCheckMarkRoot->SetActive(false);
    CreateChests();
    UpdatePanels();
    DealPrizes();
    // UpdatePanels may just have shown it. Hiding it here lets the call at the end of ShowChests
    // find it inactive and bring it in after the chests.
    keysPanel->Owner().SetActive(false);
    ShowChests();
}

void ChestsScreen::CreateChests() {
    chests.clear();
    for (int i = 0; i < ChestsCount; ++i) {
        ChestItem* chest = Instantiate(&chestItem->Owner(), chestTransform)->GetComponent<ChestItem>();
        chests.emplace_back(chest);
        chest->Initialize();
        // The chest exists from now on, but its safe stays hidden until its turn in ShowChests.
        chest->Safe().Owner().SetActive(false);
        Listen(chest->Button().Click, this, [this, i] { Chest_OnClick(i); });
    }
}

void ChestsScreen::DealPrizes() {
    NineChests& nineChests = chestsService->NineChests();
    // One place is left free for the best prize, so eight are wanted. Three prizes A, B, C are
    // extended to A B C A B C A B. With none at all, at(0) throws and the dealing ends there.
    chestScreenRewardItems = nineChests.GetCommonItems(ChestsCount - 1);
    // If the settings have fewer, some occur more than once.
    for (size_t i = 0; chestScreenRewardItems.size() + 1 < ChestsCount; ++i) chestScreenRewardItems.push_back(chestScreenRewardItems.at(i));
    Random::Shuffle(chestScreenRewardItems);
    bestPrize = nineChests.GetBestPrize();
    // GetBestPrize moves the stored counter that this call reads, so swapping the two would pair
    // the prize with another position.
    int index = nineChests.BestPrizeOpenIndex();  // for the prize just chosen
    if (!bestPrize) {
        bestPrize = nineChests.GetTopCommonItem();
        index = Random::Range(0, ChestsCount);
    }
    // Created now but shown only when the prize is claimed. While the pointer is set, UpdatePanels
    // won't close the room.
    if (Data::RewardItemExtension::IsTicketsReward(bestPrize)) {
        rewardTicketsPanel = RewardTicketsPanel::Create(*bestPrize);
        Listen(rewardTicketsPanel->PrepareClose, &ChestsScreen::RewardTicketsPanel_PrepareClose);
    }
    bestPrizeIcon->sprite = bestPrize->GetIcon();
    // The index is a place in the order of opening, not a chest on the screen. With index 4 the
    // fifth chest opened has the best prize; 8 appends it after the eight others.
    chestScreenRewardItems.insert(chestScreenRewardItems.begin() + index, bestPrize);
}

void ChestsScreen::ShowChests() {
    auto sequence = Tweens::Sequence(this);
    for (size_t i = 0; i < chests.size(); ++i) {
        chests[i]->TurnOffButtonUntilAnimationEvent();
        // With the default offset of 0.1 the first chest appears at once and the ninth after 0.8
        // seconds.
        sequence.Insert(static_cast<float>(i) * chestsAppearanceOffset, [this, i] { chests[i]->Safe().Owner().SetActive(true); });
    }
    sequence.Then(&ChestsScreen::UpdatePanels);
}

void ChestsScreen::UpdatePanels() {
    const bool hasNoKeys = currencyService->GetKeys() <= 0;
    SceneObject& keys = keysPanel->Owner();
    // If keys arrive while the panel is still hiding, neither branch applies because it is active.
    // The callback then deactivates it and calls again, which shows it.
    if (keys.IsActive() && hasNoKeys) {
        keysPanel->Hide({this, [this] {
                             keysPanel->Owner().SetActive(false);
                             UpdatePanels();  // a video may have provided new ones meanwhile
                         }});
    } else if (!keys.IsActive() && !hasNoKeys) {
        keys.SetActive(true);
        keysPanel->Show();
    }

    // Counts opened chests, not claimed ones, so the player isn't asked for more keys while the
    // last chest is still shaking.
    const bool needsKeys = hasNoKeys && openedChests < ChestsCount;
    // Acts only on a change, so that repeated calls don't initialize the video button again while
    // it is on display.
    if (needsKeys != askPanel->IsActive()) {
        askPanel->SetActive(needsKeys);
        if (needsKeys) rewardVideoButton->Initialize(RewardedButtonPlacement);
    }

    // The player must first close the panel with the prize.
    if (claimedChests < ChestsCount || alreadyClosing || newItemUnlockPanel || rewardTicketsPanel) return;
    // Later calls return above, so the closing is scheduled only once.
    alreadyClosing = true;
    Tweens::Sequence(this).Wait(2.5f).Then(&ChestsScreen::HideScreen);
}

void ChestsScreen::Chest_OnClick(int chestIndex) {
    if (keysPanel->TrySpendKey()) OpenChest(chestIndex, std::nullopt);
    else TryToShowInterstitialForKeys(chestIndex);
}

void ChestsScreen::OpenChest(int chestIndex, const std::optional<std::string>& adPlacement) {
    ChestItem* chest = chests[static_cast<size_t>(chestIndex)];
    // Whichever chest is clicked first gets element 0. The counter goes up at once, since another
    // chest may be clicked before this one bursts and needs its own prize.
    Data::IRewardItem& prize = *chestScreenRewardItems[static_cast<size_t>(openedChests)];
    ++openedChests;
    // Stays registered until ChestItem_OnClaimed removes it. If the room closes first, HideScreen
    // gives it out.
    PaidPrizes::Add(prize);
    gameEventService->ChestEvents().BeginChestOpen();
    chest->Open(prize, {this, [this, chest, &prize, adPlacement] {
                            if (hasLeft) return;  // HideScreen has just given the prize
                            ++claimedChests;
                            ticketsCounter->SetFlyAnimationRoot(&chest->GetTransform());
                            onClaimed(prize, adPlacement);
                            // Compares addresses, so a common prize of equal value doesn't count
                            // as the best one.
                            if (&prize == bestPrize) ShowBestPrizePanel(prize);
                            else UpdatePanels();
                        }});
}

void ChestsScreen::TryToShowInterstitialForKeys(int chestIndex) {
    // Lets one request run at a time; clicks without a key are ignored until its callback resets
    // the flag.
    if (std::exchange(inInterstitialProgress, true)) return;
    Modules::General::Services::AdvertisingManager()->TryShowAdByModule(
        Modules::General::AdModule::Interstitial, "9ChestInterstitial",
        {this, [this, chestIndex](AdActionResultType result) {
             inInterstitialProgress = false;
             // It may have been opened with a key meanwhile.
             if (result != AdActionResultType::Success || hasLeft || chests[static_cast<size_t>(chestIndex)]->IsOpened()) return;
             OpenChest(chestIndex, std::nullopt);
             // The opening may have been the ninth, in which case the panel asking for keys must
             // go now rather than at the burst.
             UpdatePanels();
         }});
}

void ChestsScreen::ChestItem_OnClaimed(Data::IRewardItem& item, const std::optional<std::string>& adPlacement) {
    // Without this, GiveAll in HideScreen would hand out the same prize again.
    PaidPrizes::Remove(item);
    item.TryGive();
    gameEventService->ChestEvents().ClaimChestItem({adPlacement, item.GetRewardName(), item.CreateInventoryItem().has_value()});
}

void ChestsScreen::ShowBestPrizePanel(const Data::IRewardItem& item) {
    if (Data::RewardItemExtension::IsTicketsReward(&item)) {
        bestPrizeChestsCheckMarkRoot->SetActive(true);
        return rewardTicketsPanel->Show();
    }
    if (newItemUnlockPanel) throw InvalidOperationError();
    // A best prize that isn't tickets must be able to create an inventory item, because the result
    // is dereferenced.
    newItemUnlockPanel = NewItemUnlockPanel::Create(*item.CreateInventoryItem());
    Listen(newItemUnlockPanel->PrepareClose, &ChestsScreen::NewItemUnlockPanel_OnPrepareClose);
}

void ChestsScreen::NewItemUnlockPanel_OnPrepareClose(NewItemUnlockPanel*) {
    // Releases the hold on closing in UpdatePanels, and keeps OnDestroy from destroying a panel
    // that is already closing.
    newItemUnlockPanel = nullptr;
    gameEventService->ChestEvents().PrepareUnlockItemPanelClose();
    CloseRewardPanel();
}

void ChestsScreen::RewardTicketsPanel_PrepareClose() {
    rewardTicketsPanel = nullptr;
    CloseRewardPanel();
}

void ChestsScreen::CloseRewardPanel() {
    // With all nine claimed the room closes at once, without the 2.5 seconds of UpdatePanels.
    // Otherwise the panels catch up with what changed behind the prize.
    if (claimedChests == ChestsCount) HideScreen();
    else UpdatePanels();
}

void ChestsScreen::RewardVideoButton_OnSkipButtonClick() {
    if (hasLeft) return;
    rewardVideoButton->StopRewardRequest();
    gameEventService->ChestEvents().NineChestsClickSkip();
    HideScreen();
}

void ChestsScreen::RewardVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    gameEventService->ChestEvents().NineChestsAdReceiveKeys(sender->Placement());
    // Adds to the balance. UpdatePanels then removes the request for keys and shows the keys
    // panel.
    currencyService->EarnKeys(MaxKeysValue);
    UpdatePanels();
}

/// The player also gets the prizes of chests that are still shaking.
void ChestsScreen::HideScreen() {
    // Set before anything else, because the callbacks of shaking chests and of a pending
    // interstitial check it and must not claim or open after GiveAll.
    if (std::exchange(hasLeft, true)) return;
    for (ChestItem* chest : chests) Destroy(&chest->Owner());
    PaidPrizes::GiveAll();
    ServicesHub::Instance().LevelExitService().RunAfterChests();
}

void ChestsScreen::OnDestroy() {
    // The scheduled steps capture this screen, so none may run after it is gone.
    Tweens::Kill(this, TweenMatch::Id);
    if (newItemUnlockPanel) Destroy(&newItemUnlockPanel->Owner());
    if (rewardTicketsPanel) Destroy(&rewardTicketsPanel->Owner());
}

}  // namespace Mirovane::Gui
