/*
 * Ties the outcome of a level to its display: the amounts come from the services, while the stars,
 * hammers and buttons are left to their own controllers. The current state decides what a click on
 * continue means. The buttons and the tickets counter call back into the screen, which then picks
 * the next step.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Label.h"
#include "framework/abstraction/AdTypes.h"
#include "game/gui/ScreenService.h"

namespace Hc::Services {
class ICurrencyService;
class IFunFairUnlockService;
class ILevelExitService;
class ILevelService;
class IResultService;
}  // namespace Hc::Services

namespace Mirovane {

class AutomaticMoneyCounter;
class HammersProgress;
class ResultButtonsController;
class StarsResultController;

/// The result of a level: stars, tickets with an offer for more, and the hammers earned by the stars.
class ResultScreen final : public ScreenBase {
public:
    // The values follow the order of play. None is the state before the first SetResultState,
    // which throws if asked to enter it.
    enum class ResultStateType { None, ShowTicketsReward, HideTicketsReward, ShowHammersProgress };

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    struct Offer {
        RewardedVideoShowingAdsState showingAdsState;
        // Tickets on top of those already earned, not the new total.
        int tickets;
    };

    Offer GetExtraTicketsRewardInfo() const;
    void SetResultState(ResultStateType state);
    void ShowTicketsStage();
    void ShowHammersStage();
    void ShowConfetti();
    TweenSequence ShowTicketsReward(int ticketsReward, int ticketsHave);
    TweenSequence HideReward(float duration);
    void RunAfterResult();

    void Buttons_OnContinue();
    void Buttons_OnFair();
    void Buttons_OnExtraTicketsGot();
    void TicketsCounter_OnAnimationFinished(AutomaticMoneyCounter* sender);

    Ref<ParticleSystem> confettiVfx;
    Ref<StarsResultController> starsResultController;
    Ref<AutomaticMoneyCounter> ticketsCounter;
    Ref<RectTransform> rewardIconRoot;
    Ref<RectTransform> rewardRoot;
    Ref<Label> rewardCounterText;
    Ref<HammersProgress> hammersProgress;
    Ref<ResultButtonsController> resultButtonsController;
    // The services are borrowed from ServicesHub in OnWake and are null before that.
    ILevelService* levelService = nullptr;
    IResultService* resultService = nullptr;
    ICurrencyService* currencyService = nullptr;
    IFunFairUnlockService* funFairUnlockService = nullptr;
    ILevelExitService* levelExitService = nullptr;
    // Change this through SetResultState, which also starts the stage; setting it directly would
    // leave the screen without its animation.
    ResultStateType resultStateType = ResultStateType::None;

    REFLECT(ResultScreen, ScreenBase, confettiVfx, starsResultController, ticketsCounter, rewardIconRoot, rewardRoot, rewardCounterText,
            hammersProgress, resultButtonsController)
};

}  // namespace Mirovane
