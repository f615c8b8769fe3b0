/*
 * Runs a visit to the strength tester. A button leads to Hit, which counts the hit, records its
 * prize in PaidPrizes and announces the start. The start event hides the hit buttons, and the
 * finish event gives the prize and opens a panel for it. When the panel closes, the count of hits
 * decides which button comes next. A prize stays in PaidPrizes only while it is owed, so each Add
 * is matched by a Remove just before the prize is given.
 */
#include "game/powermeter/PowerMeterScreen.h"

#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/MetaEvents.h"
#include "game/base/RewardedVideos.h"
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/RewardTicketsPanel.h"
#include "game/levels/LevelExitService.h"
#include "game/powermeter/PowerMeterData.h"
#include "game/powermeter/PowerMeterRoomController.h"
#include "game/powermeter/PowerMeterService.h"
#include "game/shop/PaidPrizes.h"

namespace Mirovane::PowerMeter {

void PowerMeterScreen::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    gameEventService = &hub.GameEventService();
    powerMeterService = &hub.PowerMeterService();
    levelExitService = &hub.LevelExitService();
    superHitRewardedButton->Initialize(RewardedVideoPlacements::PowerMeter);
    megaHitRewardedButton->Initialize(RewardedVideoPlacements::PowerMeter);
    // The room is created under the game root, not under this screen, so OnDestroy has to destroy
    // it separately.
    room = hub.AssetServices().PowerMeter().InstantiatePowerMeter(GameManager::Instance()->GameRoot());
    gameEventService->PowerMeterEvents().EnterScreen();
}

void PowerMeterScreen::OnEnable() {
    Listen(freeHitButton->Click, &PowerMeterScreen::FreeHitButton_OnClick);
    Listen(closeButton->Click, &PowerMeterScreen::CloseButton_OnClick);
    for (CancellableRewardVideoButton* button : {superHitRewardedButton.Get(), megaHitRewardedButton.Get()}) {
        Listen(button->OnRewardedVideoButtonShow, &PowerMeterScreen::RewardedButton_OnRewardedVideoButtonShow);
        // Skipping a video leaves the tester, just as the close button does.
        Listen(button->OnSkipButtonClick, &PowerMeterScreen::CloseButton_OnClick);
    }
    PowerMeterEvents& events = gameEventService->PowerMeterEvents();
    Listen(events.OnHitStart, &PowerMeterScreen::PowerMeterEvents_OnHitStart);
    Listen(events.OnHitFinish, &PowerMeterScreen::PowerMeterEvents_OnHitFinish);
}

void PowerMeterScreen::OnDestroy() {
    // A panel that was never opened, or has begun to close, is null here and is passed over.
    if (rewardTicketsPanel) Destroy(&rewardTicketsPanel->Owner());
    if (newItemUnlockPanel) Destroy(&newItemUnlockPanel->Owner());
    if (room) Destroy(&room->Owner());
}

// Hits are counted from 1 and slots from 0: the first hit reads slot 0. It must not be called with
// 0 hits, which would ask for slot -1.
Data::RewardItemPtr PowerMeterScreen::RewardOf(int hits) const { return room->PowerMeter()->GetSlot(hits - 1)->RewardItem(); }

void PowerMeterScreen::Hit() {
    // TryHit raises the count, so Hits() on the lines below is already the number of this hit.
    // With a count of 1 before the call, the prize comes from slot 1 and StartHit gets 2.
    if (!powerMeterService->TryHit()) throw InvalidOperationError("There are no hits left");
    // Recorded before the hit is announced, so the prize is already owed when the handlers of the
    // start event run.
    PaidPrizes::Add(*RewardOf(powerMeterService->Hits()));
    gameEventService->PowerMeterEvents().StartHit(powerMeterService->Hits());
}

void PowerMeterScreen::RewardedButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* button, AdActionResultType result) {
    // Without a success no hit is used up and the buttons stay as they are.
    if (result != AdActionResultType::Success) return;
    Hit();
    // The two buttons stand for the second and the third hit, so the sender alone tells which
    // reward to report.
    const char* hit = button == superHitRewardedButton ? RewardedVideoRewards::SuperHit : RewardedVideoRewards::MegaHit;
    gameEventService->PowerMeterEvents().SucceedRewardedVideo({RewardedVideoPlacements::PowerMeter, hit});
}

// Takes the number of hits already made: 1 shows the super hit button alone. A number that matches
// no button, such as -1 or 3, hides all three.
void PowerMeterScreen::ShowButtons(int hits) {
    freeHitButton->Owner().SetActive(hits == 0);
    superHitRewardedButton->Owner().SetActive(hits == 1);
    megaHitRewardedButton->Owner().SetActive(hits == 2);
}

/// If the player leaves now, the reward is given before the next room opens.
void PowerMeterScreen::PowerMeterEvents_OnHitStart(int) { ShowButtons(-1); }

void PowerMeterScreen::PowerMeterEvents_OnHitFinish(int hits) {
    const Data::RewardItemPtr reward = RewardOf(hits);
    // Removed before it is given below; left in the list, it would still count as owed.
    PaidPrizes::Remove(*reward);
    const std::optional<InventoryItem> item = reward->CreateInventoryItem();
    // TryGive is reached only when the reward creates an item. If giving fails, the next branch
    // pays tickets instead.
    if (item && reward->TryGive()) {
        newItemUnlockPanel = Gui::NewItemUnlockPanel::Create(*item);
        newItemUnlockPanel->PrepareClose.Add(this, &PowerMeterScreen::NewItemUnlockPanel_PrepareClose);
    } else if (item) {  // two hits may offer the last item of a type
        // The amount comes from the slot of this hit: the second hit uses the ticket data of slot
        // 1.
        ShowTickets(Data::DataHub::Instance().PowerMeter()->GetTicketsRewardData(hits - 1).Generate());
    } else if (Data::RewardItemExtension::IsTicketsReward(reward)) {
        // Only the amount is carried over. ShowTickets makes a new reward from it, and that one is
        // given later.
        ShowTickets(reward->RewardAmount());
    }
}

void PowerMeterScreen::ShowTickets(int amount) {
    tickets = std::make_shared<Data::TicketsRewardItem>(amount);
    PaidPrizes::Add(*tickets);  // credited when the panel closes
    rewardTicketsPanel = Gui::RewardTicketsPanel::Create(*tickets);
    rewardTicketsPanel->PrepareClose.Add(this, &PowerMeterScreen::RewardTicketsPanel_PrepareClose);
    rewardTicketsPanel->Show();
}

void PowerMeterScreen::NewItemUnlockPanel_PrepareClose(Gui::NewItemUnlockPanel* panel) {
    panel->PrepareClose.Remove(this, &PowerMeterScreen::NewItemUnlockPanel_PrepareClose);
    // Cleared so that OnDestroy leaves the closing panel alone.
    newItemUnlockPanel = nullptr;
    ShowButtons(powerMeterService->Hits());
    // After the third hit ShowButtons has hidden all the buttons, so the screen leaves by itself.
    if (!powerMeterService->CanHit()) CloseButton_OnClick();
}

void PowerMeterScreen::RewardTicketsPanel_PrepareClose() {
    rewardTicketsPanel->PrepareClose.Remove(this, &PowerMeterScreen::RewardTicketsPanel_PrepareClose);
    rewardTicketsPanel = nullptr;
    // The same order as for an item: off the list first, then given, so that the tickets are not
    // owed and paid at once.
    PaidPrizes::Remove(*tickets);
    tickets->TryGive();
    ShowButtons(powerMeterService->Hits());
}

void PowerMeterScreen::CloseButton_OnClick() {
    superHitRewardedButton->StopRewardRequest();
    megaHitRewardedButton->StopRewardRequest();
    SetEnabled(false);                      // prevents a second tap from skipping a level
    room->PowerMeter()->SetEnabled(false);  // the next level resets the hits before this frame's animations
    levelExitService->RunAfterPowerMeter();
}

}  // namespace Mirovane::PowerMeter
