#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Time.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "meta/WheelData.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/video/SingleRewardedVideoButton.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::DateTime;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::TimeSpan;
using Engine::Transform;

enum class RouletteRewardType { Money, Prize };
REFLECT_ENUM(RouletteRewardType, Money, Prize)

/// One field of the wheel. The host's own record: the wheel marks in it what has been won.
struct RouletteReward {
    std::string id;
    int rewardAmount = 0;
    Ref<Sprite> rewardSprite, rewardInactiveSprite;
    RouletteRewardType rewardType = RouletteRewardType::Money;
    int weight = 1;
    bool isActive = true;  // can still be drawn
    Ref<SceneObject> prizeRewardObject;
    REFLECT_RECORD(RouletteReward, id, rewardAmount, rewardSprite, rewardInactiveSprite, rewardType, weight, isActive, prizeRewardObject)
};
using RouletteRewardPtr = std::shared_ptr<RouletteReward>;
using RouletteRewardList = std::vector<RouletteRewardPtr>;

class RouletteData final : public Meta::WheelData {
public:
    /// One draw by the weights, so that the first field has a little more than its share.
    RouletteRewardPtr GetRandomSpinReward(const RouletteRewardList& data) const;

private:
    REFLECT(RouletteData, Meta::WheelData)
};

/// When there are new prizes and a free spin. Both are remembered from run to run.
class RouletteService {
public:
    static constexpr int DaysToUpdateRouletteTimer = 7;
    static constexpr const char *TimeKey = "roulette_time", *FreeSpinKey = "roulette_free_spin";

    static DateTime RouletteStartTime();
    /// Brings a free spin, too.
    static void SetRouletteStartTime(const DateTime& value);
    static bool IsRouletteUpdated();
    static void SetIsRouletteUpdated(bool value);
    /// Negative once a period is over.
    static TimeSpan TimeLeft(TimeSpan interval) { return RouletteStartTime() - Engine::Time::LocalNow() + interval; }
    /// After a week everything begins anew, before that only whole periods count.
    static void UpdateTimerStartTime(TimeSpan interval);
};

class IRouletteSettings : public IScreenSettings {
public:
    using NextRewards = Engine::Delegate<RouletteRewardList()>;
    using ClaimReward = Engine::Delegate<void(RouletteReward&)>;

    ASKED(RouletteRewardList, RouletteRewards)
    ASKED(TimeSpan, RouletteUpdateInterval)
    ASKED(NextRewards, NextRouletteRewards)
    ASKED(IntQuery, GetCurrency)
    ASKED(ClaimReward, OnRewardClaimed)
    ASKED(Action, OnScreenHide)
};
class RouletteSettings final : public IRouletteSettings {
    SETTING(RouletteRewardList, RouletteRewards)
    SETTING(TimeSpan, RouletteUpdateInterval)
    SETTING(NextRewards, NextRouletteRewards)
    SETTING(IntQuery, GetCurrency, &TemplateServices::SoftCurrency)
    SETTING(ClaimReward, OnRewardClaimed)
    SETTING(Action, OnScreenHide)
};

/// One field as it is seen.
class RouletteElement : public Engine::Component {
public:
    virtual const RouletteRewardPtr& RouletteReward() const { return rouletteReward; }
    virtual void Initialize(RouletteRewardPtr reward);
    virtual void RefreshVisual();
    virtual void ShowWinEffect() { idleRewardEffect->Play(); }
    virtual void HideWinEffect() { idleRewardEffect->Stop(); }
    virtual void SetBackColor(const Engine::Color& color) { backImage->color = color; }

protected:
    void OnEnable() override { idleRewardEffect->Stop(); }
    void OnDisable() override { Engine::Tweens::Kill(this); }

private:
    Ref<Image> backImage, activeIcon, claimedIcon;
    Ref<Label> textInfo;
    Ref<SceneObject> availableRoot, claimedRoot;
    Ref<ParticleSystem> idleRewardEffect;
    RouletteRewardPtr rouletteReward;

    REFLECT(RouletteElement, Engine::Component, backImage, activeIcon, claimedIcon, textInfo, availableRoot, claimedRoot, idleRewardEffect)
};

/// A wheel of prizes: one turn for free in each period, every other for a video. When nothing is left to win,
/// it closes.
class RouletteScreen : public UiScreen {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void OnUpdate() override;
    virtual void SetReward(RouletteRewardList list);
    virtual void RefreshVisual();
    virtual void Spin();
    virtual void HideSpinButtons();
    virtual void RefreshSpinButtons();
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
    void TurnWheel(float angle);
    void Win(const RouletteRewardPtr& reward);
    void FinishSpin();
    void CloseWhenEmpty();

    Ref<Transform> rotateTransform;
    Ref<ParticleSystem> spinEffect;
    Ref<RouletteData> rouletteData;
    Ref<MoneyWidget> moneyWidget;
    Ref<Label> timeForNextRefreshText;
    Ref<Button> closeButton;
    Ref<SingleRewardedVideoButton> rewardedVideoButton;
    Ref<Button> freeSpinButton;
    std::vector<Ref<RouletteElement>> elements;
    Ref<Engine::Animator> pointer;  // that the pins kick
    Ref<Engine::Animator> bulbs;
    SoundSettings spinSound, pinSound, screenEnterSound, rewardGetSound, flyingCollectSound;

    std::shared_ptr<IRouletteSettings> rouletteSettings;
    TimeSpan rouletteUpdateInterval;
    RouletteRewardList currentReward;
    Ref<RouletteElement> lastWinElement;
    float wheelAngle = 0;
    int shownSeconds = -1;  // in the countdown
    bool shouldUpdateRoulette = false;  // new prizes wait for the wheel to stand still
    bool canUpdateTimer = false;
    bool isInIdle = true;

    REFLECT(RouletteScreen, UiScreen, rotateTransform, spinEffect, rouletteData, moneyWidget, timeForNextRefreshText, closeButton,
            rewardedVideoButton, freeSpinButton, elements, pointer, bulbs, spinSound, pinSound, screenEnterSound, rewardGetSound,
            flyingCollectSound)
};

}  // namespace Modules::UiKit
