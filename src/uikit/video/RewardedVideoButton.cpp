/*
 * Chooses which buttons to show from the placement's settings and reports both watched and free
 * rewards through one event with the amount.
 */
#include "uikit/video/RewardedVideoButton.h"

#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

void RewardedVideoButton::Initialize(const std::string& buttonPlacement) {
    // Must come first: the base Initialize calls the virtual ResetButtonCondition, which reads the
    // state from these settings.
    placementSettings = RewardedVideoPlacements::SettingsOf(buttonPlacement);
    RewardedVideoAdvertisingButton::Initialize(buttonPlacement);
}

void RewardedVideoButton::OnEnable() {
    RewardedVideoAdvertisingButton::OnEnable();
    if (freeRewardButton) Listen(freeRewardButton->Click, &RewardedVideoButton::FreeRewardButton_OnClick);
}

void RewardedVideoButton::SetInteractable(bool isOn) {
    RewardedVideoAdvertisingButton::SetInteractable(isOn);
    if (freeRewardButton) freeRewardButton->interactable = isOn;
}

void RewardedVideoButton::ResetButtonCondition() {
    const RewardedVideoShowingAdsState state = ShowAdsState();
    // The secondary button shows for both Rewarded and None, so with None it is the only one of
    // the three left.
    ShowButtons(state == RewardedVideoShowingAdsState::Rewarded, state != RewardedVideoShowingAdsState::FreeReward,
                state == RewardedVideoShowingAdsState::FreeReward);
    RewardedVideoAdvertisingButton::ResetButtonCondition();
}

void RewardedVideoButton::ShowButtons(bool reward, bool secondary, bool freeReward) {
    if (rewardButtonComponent) rewardButtonComponent->SetActive(reward);
    if (secondaryButtonComponent) secondaryButtonComponent->SetActive(secondary);
    if (freeRewardButtonComponent) freeRewardButtonComponent->SetActive(freeReward);
}

void RewardedVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    RewardedVideoAdvertisingButton::OnRewardedVideoShow(result);
    // This event hides the base class's event of the same name. The base call above raises that
    // one with the result alone, before this one adds state and amount.
    OnRewardedVideoButtonShow.Raise(RewardedVideoShowingAdsState::Rewarded, result, placementSettings.reward);
}

void RewardedVideoButton::FreeRewardButton_OnClick() {
    // No video is requested, so success is reported at once and the button isn't reset.
    OnRewardedVideoButtonShow.Raise(RewardedVideoShowingAdsState::FreeReward, AdActionResultType::Success, placementSettings.reward);
}

}  // namespace Modules::UiKit
