/*
 * Declares a result screen that keeps its own account of what the player has earned but not yet
 * received. Initialize opens that account, the button handlers and star animations reduce it, and
 * PayRest settles it. The steps of the animation are virtual, but the settings and the fields they
 * work on are private, so an override that should keep the account right has to call the base
 * method. References and timings are reflected; the state of one showing is not.
 */
#pragma once
#include <algorithm>

#include "engine/effects/ParticleSystem.h"
#include "uikit/UiScreen.h"
#include "uikit/templates/ResultUnlockSettings.h"
#include "uikit/video/CompositeRewardedVideoButton.h"
#include "uikit/widgets/CoinsFlightController.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::CanvasGroup;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::Transform;

/// The result of a won level: its stars fill up a reward, its coins fly into the counter, and a video gives more of either.
/// The settings determine which comes first.
class UiScreenResultUnlock : public UiScreen {
public:
    static constexpr const char *StarsRewardName = "stars", *CoinsRewardName = "coins";
    static constexpr int StarsRewardCount = 3;  // for watching a video
    using RewardImageSettings = RewardImages;
    // One star slot. The back fades in for every slot, the icon grows only for an earned star, and
    // the particles play when that star is counted.
    struct LevelCompleteStar {
        Ref<Image> back, icon;
        Ref<ParticleSystem> particle;
        REFLECT_RECORD(LevelCompleteStar, back, icon, particle)
    };

    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void OnHide() override;
    virtual void Hide();
    // Used when the coins come first; the stars have then been on view for a while and fly off as
    // copies, leaving the icons in place.
    virtual void StarsProgress();
    virtual void SetStars();
    virtual void UpdateProgress(int starIndex);
    // Overrides must call this version for a star to be reported, as they can't reach the settings
    // or pendingStars themselves.
    virtual void FillRewardProgress(int starsCount);
    virtual void GiveRewardToUser();
    virtual void SwitchScreenComponents(bool isStarsPart);
    virtual void SetRewardImage(const Ref<Sprite>& rewardSprite, const Ref<Sprite>& rewardBackSprite);
    virtual void StartBonusStarsAnimation();
    virtual void SwitchStarsToCoins();
    virtual void SwitchCoinsToStars();
    virtual void SetStarsRewardAvailability();
    virtual void SendAnalyticsEvent(RewardedVideoShowingAdsState buttonState, AdActionResultType resultType, float reward,
                                    const std::string& rewardName, const std::string& placement);
    virtual void CoinsRewardedButton_OnRewardButtonClick(RewardedVideoShowingAdsState adsState, AdActionResultType type, float reward);
    virtual void StarsRewardedButton_OnRewardButtonClick(RewardedVideoShowingAdsState adsState, AdActionResultType type, float reward);
    virtual void CoinsRewardedButton_OnSkipButtonClick();
    // Closing is enough, since OnHide pays what is still owed.
    virtual void BuilderButton_OnClick() { Hide(); }
    virtual void StarsRewardedButton_OnSkipButtonClick();
    virtual void MoneyWidget_OnFlightEnd();

private:
    void UseBuilderReward();
    void ShowTexts();
    void ShowProgress();
    void UnlockPopup_OnClosed();
    void ShowRow(Engine::TweenSequence& sequence, CanvasGroup* row);
    void SwapRows(CanvasGroup* from, CanvasGroup* to);
    /// At least 1, so that a video never costs coins.
    int CoinsMultiplier() const { return std::max(settings->CoinsRewardMultiplier(), 1); }
    // Capped by the number of slots, so that a loop up to this value can index the stars.
    int VisibleStars() const { return std::min(starsReward, static_cast<int>(stars.size())); }
    /// False if there is no reward to fill, and the coins come first.
    bool HasStarsPart() const;
    /// Ends all flights immediately, and counts their stars.
    void LandStars();
    /// Ends all animations, and gives what they haven't counted yet.
    void PayRest();

    Ref<SceneObject> starsRoot;
    std::vector<LevelCompleteStar> stars;
    Engine::Ease starsScaleCurve = Engine::Ease::OutBack;
    // The offset separates the starts of neighbouring stars. It is shorter than the duration, so
    // their animations overlap by default.
    float starsAnimationDuration = 0.3f, starsAnimationTimeOffset = 0.1f;
    Ref<CoinsFlightController> starsFlightController;
    Ref<CompositeRewardedVideoButton> coinsRewardedButton, starsRewardedButton;
    // Switched on and off as whole objects, while the buttons above are only enabled or disabled.
    Ref<SceneObject> coinsRewardedButtonObject, starsRewardedButtonObject;
    Ref<CanvasGroup> coinsRewardButtonGroup, starsRewardButtonGroup;
    float buttonShowHideDelay = 0.2f;
    Ref<Label> moneyRewardMultiplierLabel;
    Ref<Button> starsContinueButton, coinsContinueButton, builderButton;
    // Chooses the text for the coins video: the gain, such as "+100", or the factor, such as "x3".
    bool showValuesOnButtons = false;
    Ref<Label> starsRewardedCount, starsFreeCount, coinsFreeCount;
    Ref<SceneObject> starsRewardRoot;
    // The target of the flying star copies, and the object that bounces when a star is counted.
    Ref<Transform> shapeImageTransform;
    Ref<Image> rewardImage, rewardBackImage;
    Ref<Label> starsCountLabel;
    Engine::Ease receiveCurve = Engine::Ease::InOutSine;
    float receiveScale = 1.15f, receiveDuration = 0.6f;
    Ref<Sprite> hammerFrontImage, hammerBackImage;
    std::vector<Ref<ParticleSystem>> startParticles;
    Ref<ParticleSystem> rewardParticle;
    std::vector<SoundSettings> starSounds;
    SoundSettings fireworks, confettiDropSound;
    Ref<MoneyWidget> moneyWidget;
    Ref<SceneObject> moneyRewardComponent;
    Ref<Label> moneyRewardLabel;
    float starsAppearanceDelay = 1.5f, unlockPopupDelay = 1, screenHideDelay = 1, screenSwitchDelay = 1;
    // Stand in for a reward picture that the settings leave empty, on the screen and in the popup.
    Ref<Sprite> errorSpriteBack, errorSpriteFront;

    std::shared_ptr<IResultUnlockSettings> settings;
    RewardImages images;
    // starsToUnlock may be 0 or negative, which means that there is no reward to fill. coinsReward
    // is multiplied in place after a video. currentStarsCount is the screen's own running total,
    // changed along with each report to the settings.
    int starsReward = 0, starsToUnlock = 0, coinsReward = 0, currentStarsCount = 0;
    // canSwitchStars is false from the moment a reward is granted until its popup is closed.
    // wasStarsGot records that the player has watched the video or pressed on.
    bool isStarsRewardActive = false, canSwitchStars = true, wasStarsGot = false;
    int pendingStars = 0;      // earned, but not yet counted
    bool areCoinsPaid = true;  // nothing is owed before Initialize
    Engine::TweenSequence starsFlight;
    // Holds the copies made by StarsProgress until PayRest empties it.
    std::vector<Ref<SceneObject>> flyingStars;

    REFLECT(UiScreenResultUnlock, UiScreen, starsRoot, stars, starsScaleCurve, starsAnimationDuration, starsAnimationTimeOffset,
            starsFlightController, coinsRewardedButton, starsRewardedButton, coinsRewardedButtonObject, starsRewardedButtonObject,
            coinsRewardButtonGroup, starsRewardButtonGroup, buttonShowHideDelay, moneyRewardMultiplierLabel, starsContinueButton,
            coinsContinueButton, builderButton, showValuesOnButtons, starsRewardedCount, starsFreeCount, coinsFreeCount, starsRewardRoot,
            shapeImageTransform, rewardImage, rewardBackImage, starsCountLabel, receiveCurve, receiveScale, receiveDuration,
            hammerFrontImage, hammerBackImage, startParticles, rewardParticle, starSounds, fireworks, confettiDropSound, moneyWidget,
            moneyRewardComponent, moneyRewardLabel, starsAppearanceDelay, unlockPopupDelay, screenHideDelay, screenSwitchDelay,
            errorSpriteBack, errorSpriteFront)
};

}  // namespace Modules::UiKit
