/*
 * Holds the wheel's scene objects, the services it talks to and the state of the current spin.
 * isIdle divides that state into two phases: while it is true, prizes may be replaced and a spin
 * may start; while it is false, currentReward and lastWinElement stay as they are until the prize
 * is paid. The other flags carry decisions from the start of a spin, or events during it, to its
 * end.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/RewardTicketsPanel.h"
#include "game/gui/ScreenService.h"
#include "game/roulette/RouletteData.h"
#include "game/roulette/RouletteElement.h"
#include "game/sound/SoundsService.h"

namespace Hc::Services {
class IRouletteService;
}

namespace Mirovane::Gui {

/// The prize wheel: one free spin whenever there are new prizes, further spins cost a video.
class RouletteScreen final : public ScreenBase {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // How a spin is paid for; this decides whether the prize is recorded in PaidPrizes and whether
    // a waiting free spin is kept.
    enum class Price { FreeSpin, Video };

    void ShowCountdown();
    void UpdateSpinButtons();
    void SetReward(const Data::RouletteData::Pack& pack);
    void RefreshVisual();
    void Spin(Price price);
    // Returns an index that is valid for both currentReward and elements.
    size_t DrawWinner() const;
    void ShowSpinEffect(float duration);
    void TurnWheel(float angle);
    void Win();
    void PayReward();
    void FinishSpin();

    void RouletteEvents_Refreshed();
    void FreeSpinButton_OnClick() { Spin(Price::FreeSpin); }
    void RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    void CloseButton_OnClick();

    Ref<Transform> rotateTransform;
    Ref<ParticleSystem> spinEffect;
    Ref<Label> timeForNextRefreshText;
    Ref<Button> closeButton;
    Ref<CancellableRewardVideoButton> rewardedVideoButton;
    Ref<Button> freeSpinButton;
    // Their order gives the segment number, from which colour and angle are found.
    std::vector<Ref<Roulette::RouletteElement>> elements;
    Ref<Animator> pointer;  // kicked by the pins
    Ref<Animator> bulbs;

    // Never longer than elements; entry i belongs to segment i.
    Data::RouletteData::Pack currentReward;
    // Empty until the first spin. From the start of a spin it is already the coming winner.
    Ref<Roulette::RouletteElement> lastWinElement;
    ICurrencyService* currencyService = nullptr;
    IRouletteService* rouletteService = nullptr;
    IGameEventService* gameEventService = nullptr;
    ISoundsService* sounds = nullptr;
    // Kept so that OnDestroy can stop the sound if the screen closes early; null before the first
    // spin.
    AudioSourceWrapperPtr spinSound;
    Data::RouletteData* rouletteData = nullptr;
    // The panels are kept so that they can be destroyed along with the screen.
    Ref<NewItemUnlockPanel> newItemUnlockPanel;
    Ref<RewardTicketsPanel> rewardTicketsPanel;
    bool isIdle = true;
    bool leavesFreeSpin = false;     // the free spin remains after this one
    bool wasPaidByVideo = false;     // the current spin
    bool isAnotherSpinPaid = false;  // by a video that ended while the wheel was turning
    // In degrees; reduced to less than one full turn after each spin.
    float wheelAngle = 0;

    REFLECT(RouletteScreen, ScreenBase, rotateTransform, spinEffect, timeForNextRefreshText, closeButton, rewardedVideoButton,
            freeSpinButton, elements, pointer, bulbs)
};

}  // namespace Mirovane::Gui
