/*
 * Walks the player through the end of a level in stages, driven by SetResultState. The tickets
 * stage lights the stars, counts up the tickets and may offer more; continuing or taking the offer
 * pays the money due, hides the reward and leads to the hammers stage. There the stars fill the
 * progress towards the next unlock, and continue leaves the level. Each stage hangs on the end of
 * a tween sequence tagged with this screen, so killing that tag stops the chain.
 */
#include "game/result/ResultScreen.h"

#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/ServicesHub.h"
#include "game/ads/AdvertisingNecessaryInfoImpl.h"
#include "game/base/CurrencyService.h"
#include "game/base/LevelTypeExtension.h"
#include "game/base/RewardedVideos.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/gui/AutomaticMoneyCounter.h"
#include "game/gui/MoneyFormat.h"
#include "game/levels/LevelExitService.h"
#include "game/levels/LevelService.h"
#include "game/result/HammersProgress.h"
#include "game/result/ResultButtonsController.h"
#include "game/result/ResultService.h"
#include "game/result/StarsResultController.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

void ResultScreen::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    levelService = &hub.LevelService();
    resultService = &hub.ResultService();
    currencyService = &hub.CurrencyService();
    funFairUnlockService = &hub.FunFairUnlockService();
    levelExitService = &hub.LevelExitService();

    // On bonus levels the offer depends on the tickets earned, so the rewards must be computed
    // before this screen wakes.
    const auto [showingAdsState, extraTickets] = GetExtraTicketsRewardInfo();
    resultButtonsController->SetTicketsRewardShowingAdsState(showingAdsState);
    if (showingAdsState != RewardedVideoShowingAdsState::None) resultButtonsController->SetExtraTicketsReward(extraTickets);
    resultButtonsController->SetCallbacks({this, &ResultScreen::Buttons_OnContinue}, {this, &ResultScreen::Buttons_OnExtraTicketsGot}, {},
                                          {this, &ResultScreen::Buttons_OnFair});
}

// The counter text, progress, buttons and stars are reset first, since SetResultState starts the
// animations at once.
void ResultScreen::OnEnable() {
    ticketsCounter->SetFlyAnimationRoot(rewardIconRoot);
    rewardCounterText->text = MoneyFormat::GetString(0);
    hammersProgress->HideImmediately();
    resultButtonsController->Hide(false);
    starsResultController->Hide();
    SetResultState(ResultStateType::ShowTicketsReward);
}

void ResultScreen::OnDisable() {
    // Without this, a pending callback could still move a disabled screen to its next state.
    Tweens::Kill(this);
    // The hammers stage may have subscribed and still be waiting for the counter.
    if (ticketsCounter) ticketsCounter->AnimationFinished.Remove(this, &ResultScreen::TicketsCounter_OnAnimationFinished);
}

void ResultScreen::OnDestroy() {
    Tweens::Kill(this);
    // Set if the rating dialog was shown on this screen.
    AdvertisingLockReasons::SetLockedForRateUs(false);
}

ResultScreen::Offer ResultScreen::GetExtraTicketsRewardInfo() const {
    auto& advertising = *Modules::General::Services::AdvertisingManager();
    if (LevelTypeExtension::IsBonus(levelService->ActiveLevel()->LevelInfo().LevelType())) {
        const auto settings = advertising.GetPlacementSettings(RewardedVideoPlacements::ResultTicketsBonus);
        // The setting is a multiplier here and the base tickets are already earned, so one share
        // is taken off: 100 tickets and a setting of 3 offer 200 more.
        return {settings.showAdsState, resultService->TotalTicketsReward() * (static_cast<int>(settings.reward) - 1)};
    }
    const auto settings = advertising.GetPlacementSettings(RewardedVideoPlacements::ResultTickets);
    return {settings.showAdsState, static_cast<int>(settings.reward)};
}

void ResultScreen::SetResultState(ResultStateType state) {
    resultStateType = state;
    switch (state) {
        case ResultStateType::ShowTicketsReward:
            return ShowTicketsStage();
        case ResultStateType::HideTicketsReward:
            // This state waits for no button and moves on once the reward has shrunk away.
            HideReward(0.5f).SetId(this).Then(Action(this, [this] { SetResultState(ResultStateType::ShowHammersProgress); }));
            return;
        case ResultStateType::ShowHammersProgress:
            return ShowHammersStage();
        default:
            throw ArgumentOutOfRangeError("stateType");
    }
}

void ResultScreen::ShowTicketsStage() {
    // StarsResultController::Show throws when asked for more stars than it has, so the count is
    // capped.
    const int stars = std::min(resultService->StarsReward(), starsResultController->GetAvailableStarsCount());
    // The ticket count runs beside the stars. Three stars take 0.5 + 3 * 0.15 = 0.95 seconds
    // against 0.7 for the count, so the confetti waits for the stars.
    starsResultController->Show(stars)
        .SetId(this)
        .Insert(0, ShowTicketsReward(resultService->TotalTicketsReward(), 0))
        .Then(Action(this, &ResultScreen::ShowConfetti))
        .Append(resultButtonsController->Show(ResultStateType::ShowTicketsReward));
}

void ResultScreen::ShowHammersStage() {
    const int price = funFairUnlockService->GetNextUnlockHammersPrice();
    if (price == -1) {
        // Nothing left to build: continue as soon as the tickets have been counted.
        if (!ticketsCounter->IsAnimating()) return RunAfterResult();
        ticketsCounter->AnimationFinished.Add(this, &ResultScreen::TicketsCounter_OnAnimationFinished);
        return;
    }
    ShowConfetti();
    const int hammers = resultService->HammersReward();
    // The new hammers were credited when the level ended, so they are taken off again to start
    // from the old amount: 12 owned with 3 new starts at 9. The maximum keeps the start from going
    // below zero.
    hammersProgress->Initialize(std::max(currencyService->GetHammers(), hammers) - hammers, price);
    auto sequence = hammersProgress->Show(0.2f).SetId(this).Wait(0.6f);
    const int stars = starsResultController->GetAvailableStarsCount();
    // Each round drops at most one hammer per star: 5 hammers with 3 stars would take rounds of 3
    // and 2. With no hammers the buttons follow directly.
    for (int left = hammers; left > 0; left -= stars)
        sequence.Append(
            starsResultController->DropStars(0, std::min(stars, left), {hammersProgress.Get(), &HammersProgress::IncrementStar}));
    sequence.Append(resultButtonsController->Show(ResultStateType::ShowHammersProgress));
}

void ResultScreen::ShowConfetti() {
    confettiVfx->Restart();
    ServicesHub::Instance().Sounds().Play(Sounds::MotionKeys::ConfettiPop);
}

// Counts on from the amount already shown, so an extra 200 on top of 100 runs from 100 to 300.
TweenSequence ResultScreen::ShowTicketsReward(int ticketsReward, int ticketsHave) {
    const auto count = [label = rewardCounterText](int value) { label->text = MoneyFormat::GetString(value); };
    return Tweens::Sequence()
        .Append(Tweens::Scale(rewardRoot, 1, 0.7f))
        .Join(Tweens::Value(ticketsHave, ticketsHave + ticketsReward, 0.7f, count));
}

TweenSequence ResultScreen::HideReward(float duration) { return Tweens::Sequence().Append(Tweens::Scale(rewardRoot, 0, duration)); }

void ResultScreen::RunAfterResult() { levelExitService->RunAfterResult(); }

// The stage decides what continue means; a click while the reward is being hidden does nothing.
void ResultScreen::Buttons_OnContinue() {
    if (resultStateType == ResultStateType::ShowHammersProgress) {
        resultButtonsController->Hide(true);
        RunAfterResult();
    } else if (resultStateType == ResultStateType::ShowTicketsReward) {
        resultButtonsController->Hide(true);
        currencyService->EarnMoneyDue();
        SetResultState(ResultStateType::HideTicketsReward);
    }
}

void ResultScreen::Buttons_OnFair() {
    resultButtonsController->Hide(true);
    RunAfterResult();
}

void ResultScreen::Buttons_OnExtraTicketsGot() {
    resultButtonsController->Hide(true);
    const int reward = resultService->TotalTicketsReward();
    const int extraTickets = GetExtraTicketsRewardInfo().tickets;
    // The full sum is set, base tickets included, before the animation starts; it is paid when the
    // count ends.
    currencyService->SetMoneyDue(reward + extraTickets);
    ShowTicketsReward(extraTickets, reward).SetId(this).Then(Action(this, [this] {
        currencyService->EarnMoneyDue();
        SetResultState(ResultStateType::HideTicketsReward);
    }));
}

void ResultScreen::TicketsCounter_OnAnimationFinished(AutomaticMoneyCounter* sender) {
    // One notification is enough; staying subscribed would leave the level again after a later
    // count.
    sender->AnimationFinished.Remove(this, &ResultScreen::TicketsCounter_OnAnimationFinished);
    Tweens::Sequence(this).Wait(0.2f).Then(&ResultScreen::RunAfterResult);
}

}  // namespace Mirovane
