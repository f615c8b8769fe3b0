/*
 * Declares a screen that moves through the steps of State, from showing the gift to claiming it
 * with or without a video. Subclasses steer it through the virtual handlers: SetState changes the
 * step, and both the claim button and the skip button end in HideScreen by default. Most fields
 * are references and timings named in the REFLECT list, while the last few hold state for the
 * running screen.
 */
#pragma once
#include <optional>

#include "engine/effects/ParticleSystem.h"
#include "uikit/Safe.h"
#include "uikit/UiScreen.h"
#include "uikit/animations/DynamicElement.h"
#include "uikit/sounds/SoundSettings.h"
#include "uikit/templates/SingleChestSettings.h"
#include "uikit/video/RewardedVideoButton.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::SceneObject;

/// A single chest with a known gift, opened by watching a video.
class UiScreenSingleChest : public UiScreen {
public:
    enum class State { None, Gifts, AdsClaim, Claim };
    // The {0} is a slot to be filled in, so the text is not ready to show as it stands.
    static constexpr const char* GiftClaimText = "NEW {0}!";

    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;
    virtual void SendAnalyticsEvent(RewardedVideoShowingAdsState buttonState);

protected:
    void OnEnable() override;
    virtual void SetState(State state);
    virtual void HideScreen();
    // Claiming and skipping share HideScreen, so overriding that one method changes both ways out.
    virtual void ClaimButton_OnClick() { HideScreen(); }
    virtual void RewardedVideoButton_OnSkipButtonClick() { HideScreen(); }
    virtual void RewardedVideoButton_OnRewardedVideoButtonShow(RewardedVideoShowingAdsState buttonState, AdActionResultType resultType,
                                                               float reward);

private:
    void ShowGift();
    Engine::Tween Jump(float offset, float duration);

    Ref<RewardedVideoButton> rewardButton;
    Ref<Label> headerGiftText;
    Ref<SceneObject> giftClaimPanel;
    Ref<Button> claimButton;
    Ref<Image> giftImage;
    Ref<SceneObject> giftOpenConfetti;
    std::vector<Ref<ParticleSystem>> chestParticleSystems;
    Ref<ParticleSystem> shineSystem;
    Ref<SceneObject> rewardPanel;
    Ref<Image> rewardIcon;
    Ref<DynamicElement> iconIdleAnimation;
    Ref<Safe> safe;
    float shineScaleDelay = 0.2f;
    // Runs from 0 at time 0 to 1 at time 1, so one curve can serve jumps of different height and
    // length.
    Engine::Curve iconJumpCurve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    // By default the second jump is half as high as the first, 50 against 100, and lasts just as
    // long.
    float iconFirstJumpOffset = 100, iconSecondJumpOffset = 50;
    float iconFirstJumpDuration = 0.4f, iconSecondJumpDuration = 0.4f;
    float iconJumpDelay = 0.1f, iconScaleDuration = 0.1f;
    SoundSettings openChestSoundSettings;

    // This and the next two members are not in the REFLECT list.
    std::shared_ptr<ISingleChestSettings> settings;
    bool isReceived = false;
    // Empty until a height is recorded, so that 0 can still be a real height.
    std::optional<float> iconHeight;  // original y position

    REFLECT(UiScreenSingleChest, UiScreen, rewardButton, headerGiftText, giftClaimPanel, claimButton, giftImage, giftOpenConfetti,
            chestParticleSystems, shineSystem, rewardPanel, rewardIcon, iconIdleAnimation, safe, shineScaleDelay, iconJumpCurve,
            iconFirstJumpOffset, iconSecondJumpOffset, iconFirstJumpDuration, iconSecondJumpDuration, iconJumpDelay, iconScaleDuration,
            openChestSoundSettings)
};

}  // namespace Modules::UiKit
