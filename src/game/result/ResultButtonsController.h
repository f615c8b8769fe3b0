/*
 * Stands between the result buttons and ResultScreen: the screen sets the offer and four actions,
 * then asks for the buttons of a given state. Clicks on continue, fair and the free buttons do no
 * work of their own but call the matching action, so whoever supplied it decides what happens
 * next. The two reward video handlers also receive the result of the ad.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/result/ResultScreen.h"

namespace Mirovane {

/// The buttons below the rewards: an offer for more, or continue.
class ResultButtonsController final : public Component {
public:
    void SetTicketsRewardShowingAdsState(RewardedVideoShowingAdsState state) { ticketsRewardShowingAdsState = state; }
    // ResultScreen skips this call when its offer state is None.
    void SetExtraTicketsReward(int amount) { extraTicketsReward = amount; }
    // Call this before Show, because the click handlers have nothing but these actions to forward
    // to.
    void SetCallbacks(Action onContinue, Action onExtraTicketsGot, Action onStarsGot, Action onFair);
    /// Enables the buttons for that state. They appear when the returned tween runs.
    Tween Show(ResultScreen::ResultStateType state);
    void Hide(bool animated);

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    // Takes a free button and its ads counterpart together, since tickets and stars each have such
    // a pair.
    void RefreshButtons(RewardedVideoShowingAdsState state, Button& freeButton, CancellableRewardVideoButton& adsButton);
    void MakeContinueOnly();
    void SetButtonsEnabled(bool value);

    void ContinueButton_OnClick() { continueAction.Call(); }
    void GetTicketsFreeButton_OnClick() { extraTicketsGotAction.Call(); }
    void GetStarsFreeButton_OnClick() { starsGotAction.Call(); }
    void FairButton_OnClick() { fairAction.Call(); }
    void GetTicketsAdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    void GetStarsAdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    void AdsButton_OnSkipButtonClick();

    Ref<CancellableRewardVideoButton> getTicketsAdsButton;
    Ref<Button> getTicketsFreeButton;
    std::vector<Ref<Label>> ticketsCounters;
    Ref<CancellableRewardVideoButton> getStarsAdsButton;
    Ref<Button> getStarsFreeButton;
    Ref<Button> continueButton, fairButton;
    IGameEventService* gameEventService = nullptr;
    IFunFairUnlockService* funFairUnlockService = nullptr;
    bool isOpen = false;  // false after the first choice, so that others are ignored
    Action continueAction, extraTicketsGotAction, starsGotAction, fairAction;
    RewardedVideoShowingAdsState ticketsRewardShowingAdsState = RewardedVideoShowingAdsState::None;
    // Stays at -1, which cannot be mistaken for an amount, until SetExtraTicketsReward is called.
    int extraTicketsReward = -1;

    REFLECT(ResultButtonsController, Component, getTicketsAdsButton, getTicketsFreeButton, ticketsCounters, getStarsAdsButton,
            getStarsFreeButton, continueButton, fairButton)
};

}  // namespace Mirovane
