/*
 * Swaps the video button for a skip button when the placement's state is None, reusing the
 * inherited skip handler.
 */
#include "uikit/video/CompositeRewardedVideoButton.h"

namespace Modules::UiKit {

void CompositeRewardedVideoButton::OnEnable() {
    RewardedVideoButton::OnEnable();
    if (compositeSkipButton) Listen(compositeSkipButton->Click, &CompositeRewardedVideoButton::SkipButton_OnClick);
}

void CompositeRewardedVideoButton::SetInteractable(bool isOn) {
    RewardedVideoButton::SetInteractable(isOn);
    if (compositeSkipButton) compositeSkipButton->interactable = isOn;
}

void CompositeRewardedVideoButton::ResetButtonCondition() {
    const RewardedVideoShowingAdsState state = ShowAdsState();
    const bool isRewarded = state == RewardedVideoShowingAdsState::Rewarded;
    ShowButtons(isRewarded, isRewarded, state == RewardedVideoShowingAdsState::FreeReward);
    if (compositeSkipButtonComponent) compositeSkipButtonComponent->SetActive(state == RewardedVideoShowingAdsState::None);
    // Bypasses the direct base class on purpose, since its version would show the secondary button
    // again for None and restore the normal look in every state.
    VideoRequestButton::ResetButtonCondition();
    if (isRewarded) ShowNormalLook();
}

}  // namespace Modules::UiKit
