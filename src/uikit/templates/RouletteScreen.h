/*
 * Declares the prize wheel screen and the state it keeps between spins. Rewards come from the
 * settings, the draw, angles and colours from rouletteData, and elements display them in the same
 * order as currentReward. The virtual methods let a derived wheel replace single steps, while the
 * flags at the end decide whether a spin or a new set of rewards may start.
 */
#pragma once
#include "uikit/UiScreen.h"
#include "uikit/templates/RouletteElement.h"
#include "uikit/templates/RouletteSettings.h"
#include "uikit/video/SingleRewardedVideoButton.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::TimeSpan;
using Engine::Transform;

/// A prize wheel: one free spin per period, further spins cost a video. It closes if there is nothing left to win.
class RouletteScreen : public UiScreen {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void OnUpdate() override;
    virtual void SetReward(RouletteRewardList list);
    virtual void RefreshVisual();
    // Needs at least one active reward, as the draw throws otherwise; the buttons are hidden in
    // that case.
    virtual void Spin();
    virtual void HideSpinButtons();
    virtual void RefreshSpinButtons();
    // Only presents the reward; Spin has already reported it to the program.
    virtual void ApplyRewards(const RouletteRewardPtr& reward);
    virtual Engine::TweenSequence PlaySpinAnimation(float angle, float duration);
    virtual void PlaySpinEffect(float duration);
    virtual void Hide();
    virtual void RefreshRouletteItems();
    virtual void SetUpdateTimer();
    virtual void CloseButton_OnClicked() { Hide(); }
    virtual void RewardedVideoButton_OnRewardedVideoButtonShow(AdActionResultType result);
    virtual void FreeSpinButton_OnClicked() { Spin(); }

private:
    bool IsAnyRewardLeft() const;
    void TurnWheel(float angle);
    void Win();
    void FinishSpin();

    Ref<Transform> rotateTransform;
    Ref<ParticleSystem> spinEffect;
    Ref<RouletteData> rouletteData;
    Ref<MoneyWidget> moneyWidget;
    Ref<Label> timeForNextRefreshText;
    Ref<Button> closeButton;
    Ref<SingleRewardedVideoButton> rewardedVideoButton;
    Ref<Button> freeSpinButton;
    // The index here is also the segment number in rouletteData; rewards beyond this count are
    // dropped.
    std::vector<Ref<RouletteElement>> elements;
    Ref<Engine::Animator> pointer;  // kicked by the pins
    Ref<Engine::Animator> bulbs;
    SoundSettings spinSound, pinSound, screenEnterSound, rewardGetSound, flyingCollectSound;

    std::shared_ptr<IRouletteSettings> rouletteSettings;
    TimeSpan rouletteUpdateInterval;
    RouletteRewardList currentReward;
    // Set by Spin and cleared by SetReward, so it is null until the first spin on a set of
    // rewards.
    Ref<RouletteElement> lastWinElement;
    // The last angle applied, from which TurnWheel tells whether a pin was passed.
    float wheelAngle = 0;
    int shownSeconds = -1;                       // by the countdown
    // Unset if the update interval isn't positive.
    std::optional<Engine::DateTime> updateTime;  // when the next prizes are due, by the wall clock
    // Off from Hide until the next Initialize, so that a closed screen deals no new prizes.
    bool canUpdateTimer = false;
    // False from the start of a spin to FinishSpin, a second after the win, and again after Hide.
    bool isInIdle = true;

    REFLECT(RouletteScreen, UiScreen, rotateTransform, spinEffect, rouletteData, moneyWidget, timeForNextRefreshText, closeButton,
            rewardedVideoButton, freeSpinButton, elements, pointer, bulbs, spinSound, pinSound, screenEnterSound, rewardGetSound,
            flyingCollectSound)
};

}  // namespace Modules::UiKit
