/*
 * Shows one gift in a chest that opens after a rewarded video. Initialize puts the screen into its
 * AdsClaim state; a successful video opens the chest, reports the gift as claimed and schedules
 * ShowGift, whose animation ends in the Claim state. isReceived links the two ends: it is set when
 * the gift is given, and HideScreen passes it on.
 */
#include "uikit/templates/UiScreenSingleChest.h"

#include "engine/base/Text.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void UiScreenSingleChest::OnEnable() {
    Listen(claimButton->Click, &UiScreenSingleChest::ClaimButton_OnClick);
    Listen(rewardButton->OnSkipButtonClick, &UiScreenSingleChest::RewardedVideoButton_OnSkipButtonClick);
    Listen(rewardButton->OnRewardedVideoButtonShow, &UiScreenSingleChest::RewardedVideoButton_OnRewardedVideoButtonShow);
}

void UiScreenSingleChest::Initialize(ScreenSettings screenSettings, ScreenStateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = CastSettings<ISingleChestSettings>(screenSettings);
    isReceived = false;
    rewardPanel->SetActive(false);
    if (iconIdleAnimation) iconIdleAnimation->Stop();
    shineSystem->Stop();
    shineSystem->Clear();
    rewardButton->Initialize(settings->Placement());
    giftImage->sprite = rewardIcon->sprite = settings->GiftSprite();
    headerGiftText->text = Engine::ReplaceAll(GiftClaimText, "{0}", settings->GiftName());
    SetState(State::AdsClaim);
}

// AdsClaim shows the video button, Claim the claim button, and Gifts neither of them nor the claim
// panel. The confetti is only switched on here; Gifts leaves it as it was.
void UiScreenSingleChest::SetState(State state) {
    rewardButton->Owner().SetActive(state == State::AdsClaim);
    claimButton->Owner().SetActive(state == State::Claim);
    giftClaimPanel->SetActive(state != State::Gifts);
    if (state != State::Gifts) giftOpenConfetti->SetActive(true);
}

void UiScreenSingleChest::SendAnalyticsEvent(RewardedVideoShowingAdsState buttonState) {
    if (buttonState == RewardedVideoShowingAdsState::Rewarded) TemplateServices::SendVideoReward(settings->Placement());
}

void UiScreenSingleChest::RewardedVideoButton_OnRewardedVideoButtonShow(RewardedVideoShowingAdsState buttonState,
                                                                        AdActionResultType resultType, float) {
    if (resultType != AdActionResultType::Success) return;
    SendAnalyticsEvent(buttonState);
    // Hidden right away, so that the video can't be started again while the chest opens.
    rewardButton->Owner().SetActive(false);
    safe->Open();
    settings->OnGiftOpenStart().Call();
    TemplateServices::Play(openChestSoundSettings);
    CallLater(this, 1, &UiScreenSingleChest::ShowGift);
    // Give it now, since the player may leave before it appears.
    isReceived = true;
    settings->OnClaimedCallback().Call();
}

// Rises for half of the duration and falls back for the other half, so 0.4 seconds means 0.2 each
// way. iconHeight must be set before, as ShowGift does.
Engine::Tween UiScreenSingleChest::Jump(float offset, float duration) {
    return Tweens::MoveLocal(rewardIcon, Engine::Axis::Y, *iconHeight + offset, duration / 2)
        .SetEase(iconJumpCurve)
        .SetLoops(2, Engine::LoopType::Yoyo);
}

void UiScreenSingleChest::ShowGift() {
    for (const Ref<ParticleSystem>& each : chestParticleSystems) each->Restart();
    rewardPanel->SetActive(true);
    Engine::Transform& icon = rewardIcon->GetTransform();
    // Remembered only once, since on a later call the icon may have been left in the middle of a
    // movement.
    if (!iconHeight) iconHeight = icon.LocalPosition().y;
    icon.SetLocalPosition({icon.LocalPosition().x, *iconHeight, icon.LocalPosition().z});
    icon.SetLocalScale(0);
    // The second jump starts exactly when the first one ends. The claim button follows last, after
    // the idle animation has started and the shine delay has passed.
    Tweens::Sequence(this)
        .Insert(0, Tweens::Scale(icon, 1, iconScaleDuration))
        .Insert(iconJumpDelay, Jump(iconFirstJumpOffset, iconFirstJumpDuration))
        .Insert(iconJumpDelay + iconFirstJumpDuration, Jump(iconSecondJumpOffset, iconSecondJumpDuration))
        .Then([this] {
            if (!iconIdleAnimation) return;
            iconIdleAnimation->Initialize();
            iconIdleAnimation->StartAnimationFromStartValue();
        })
        .Wait(shineScaleDelay)
        .Then([this] {
            shineSystem->Play();
            SetState(State::Claim);
        });
}

void UiScreenSingleChest::HideScreen() {
    // Stops the gift animation, which would otherwise go on to change the state of a screen that
    // is closing.
    Tweens::Kill(this);
    // The callback and the flag are copied, so the result doesn't depend on what happens to the
    // screen's fields until it is called.
    TemplateServices::Hide(*this, [onHide = settings->OnScreenHide(), isReceived = isReceived] { onHide.Call(isReceived); });
}

}  // namespace Modules::UiKit
