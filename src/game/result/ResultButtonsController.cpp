/*
 * Controls the buttons under the level result. Show first resets them to the continue button, then
 * adapts them to the state of the result screen and scales the group up. Taps and finished videos
 * end in callbacks that the owner supplies through SetCallbacks. The flag isOpen follows the
 * enabled state of the buttons, so that a video ending after Hide has no effect.
 */
#include "game/result/ResultButtonsController.h"

#include "framework/log/CustomDebug.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/RewardedVideos.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/gui/MoneyFormat.h"

namespace Mirovane {

void ResultButtonsController::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    funFairUnlockService = &ServicesHub::Instance().FunFairUnlockService();
    // The group starts invisible at scale 0 and appears through Show.
    GetTransform().SetLocalScale(0);
    getTicketsAdsButton->Initialize(RewardedVideoPlacements::ResultTickets);
    getStarsAdsButton->Initialize(RewardedVideoPlacements::ResultStars);
}

void ResultButtonsController::OnEnable() {
    Listen(getTicketsAdsButton->OnRewardedVideoButtonShow, &ResultButtonsController::GetTicketsAdsButton_OnRewardedVideoButtonShow);
    Listen(getStarsAdsButton->OnRewardedVideoButtonShow, &ResultButtonsController::GetStarsAdsButton_OnRewardedVideoButtonShow);
    // Both video buttons share one skip handler, since skipping either means going on.
    Listen(getTicketsAdsButton->OnSkipButtonClick, &ResultButtonsController::AdsButton_OnSkipButtonClick);
    Listen(getStarsAdsButton->OnSkipButtonClick, &ResultButtonsController::AdsButton_OnSkipButtonClick);
    Listen(continueButton->Click, &ResultButtonsController::ContinueButton_OnClick);
    Listen(getTicketsFreeButton->Click, &ResultButtonsController::GetTicketsFreeButton_OnClick);
    Listen(getStarsFreeButton->Click, &ResultButtonsController::GetStarsFreeButton_OnClick);
    Listen(fairButton->Click, &ResultButtonsController::FairButton_OnClick);
}

// Has to come before the first tap, because the handlers call the stored actions directly.
void ResultButtonsController::SetCallbacks(Action onContinue, Action onExtraTicketsGot, Action onStarsGot, Action onFair) {
    continueAction = std::move(onContinue);
    extraTicketsGotAction = std::move(onExtraTicketsGot);
    starsGotAction = std::move(onStarsGot);
    fairAction = std::move(onFair);
}

// The ticket amount and the kind of offer are read during this call, so they have to be set
// beforehand. The returned tween lets the caller wait until the group is fully visible.
Tween ResultButtonsController::Show(ResultScreen::ResultStateType state) {
    // Clears what an earlier state left visible. A state that matches neither branch below keeps
    // just the continue button.
    MakeContinueOnly();
    if (state == ResultScreen::ResultStateType::ShowHammersProgress) {
        // If there is something to build at the fair, the fair button takes the place of the
        // continue button; the two are never shown together here.
        const bool canBuild = funFairUnlockService->GetNextUnlockItemData();
        fairButton->Owner().SetActive(canBuild);
        continueButton->Owner().SetActive(!canBuild);
    } else if (state == ResultScreen::ResultStateType::ShowTicketsReward) {
        // A copy, so that turning the offer down below does not change the stored setting.
        RewardedVideoShowingAdsState offer = ticketsRewardShowingAdsState;
        if (offer != RewardedVideoShowingAdsState::None && extraTicketsReward <= 0) {
            // Wrong remote values must not leave the player without a button to continue.
            Modules::General::CustomDebug::LogWarning("The result screen has no extra tickets to offer");
            offer = RewardedVideoShowingAdsState::None;
        }
        for (Label* counter : ticketsCounters) counter->text = MoneyFormat::GetAdditionString(extraTicketsReward);
        // With no offer this hides both ticket buttons and leaves continue; otherwise one of the
        // two replaces it.
        RefreshButtons(offer, *getTicketsFreeButton, *getTicketsAdsButton);
    }
    // The buttons react from the start of the animation, not from its end.
    SetButtonsEnabled(true);
    // A Hide that is still shrinking the group would work against the new tween.
    Tweens::Kill(GetTransform());
    return Tweens::Scale(this, 1, 0.5f);
}

// Both calls also switch the continue button on, so their order does not matter.
void ResultButtonsController::MakeContinueOnly() {
    RefreshButtons(RewardedVideoShowingAdsState::None, *getTicketsFreeButton, *getTicketsAdsButton);
    RefreshButtons(RewardedVideoShowingAdsState::None, *getStarsFreeButton, *getStarsAdsButton);
    fairButton->Owner().SetActive(false);
}

// Each of the three states shows one button: video, free or continue. The continue button is
// shared by the ticket and star pairs, so the last call decides whether it is visible.
void ResultButtonsController::RefreshButtons(RewardedVideoShowingAdsState state, Button& freeButton,
                                             CancellableRewardVideoButton& adsButton) {
    adsButton.Owner().SetActive(state == RewardedVideoShowingAdsState::Rewarded);
    freeButton.Owner().SetActive(state == RewardedVideoShowingAdsState::FreeReward);
    continueButton->Owner().SetActive(state == RewardedVideoShowingAdsState::None);
}

void ResultButtonsController::SetButtonsEnabled(bool value) {
    // Kept apart from the buttons because the video handlers need it when a result arrives late.
    isOpen = value;
    for (CancellableRewardVideoButton* button : {getTicketsAdsButton.Get(), getStarsAdsButton.Get()}) button->SetEnabled(value);
    for (Button* button : {getTicketsFreeButton.Get(), getStarsFreeButton.Get(), continueButton.Get(), fairButton.Get()})
        button->SetEnabled(value);
}

// Input stops at once, even when the shrinking takes half a second. The buttons stay active as
// objects and are only scaled to 0.
void ResultButtonsController::Hide(bool animated) {
    SetButtonsEnabled(false);
    Tweens::Kill(GetTransform());
    if (animated) Tweens::Scale(this, 0, 0.5f);
    else GetTransform().SetLocalScale(0);
}

void ResultButtonsController::GetTicketsAdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender,
                                                                            AdActionResultType result) {
    // A video that fails, or ends after Hide, brings neither an event nor tickets.
    if (result != AdActionResultType::Success || !isOpen) return;
    gameEventService->ResultEvents().AdReceiveTickets(sender->Placement());
    // This class only reports the success; adding the tickets is left to the callback.
    extraTicketsGotAction.Call();
}

void ResultButtonsController::GetStarsAdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result) {
    // The same two conditions as for the tickets, so a late result cannot trigger the callback on
    // a closed group.
    if (result != AdActionResultType::Success || !isOpen) return;
    gameEventService->ResultEvents().AdReceiveStars(sender->Placement());
    starsGotAction.Call();
}

void ResultButtonsController::AdsButton_OnSkipButtonClick() {
    // The handler is not told which button was skipped, so it stops the requests of both before
    // going on.
    getTicketsAdsButton->StopRewardRequest();
    getStarsAdsButton->StopRewardRequest();
    continueAction.Call();
}

}  // namespace Mirovane
