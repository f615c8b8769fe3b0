/*
 * Extends enabling, clicks and resetting to the optional skip button.
 */
#include "uikit/video/BaseRewardVideoButton.h"

namespace Modules::UiKit {

void BaseRewardVideoButton::SetInteractable(bool isOn) {
    SingleRewardedVideoButton::SetInteractable(isOn);
    if (skipButton) skipButton->interactable = isOn;
}

void BaseRewardVideoButton::OnEnable() {
    SingleRewardedVideoButton::OnEnable();
    if (skipButton) Listen(skipButton->Click, &BaseRewardVideoButton::SkipButton_OnClick);
}

void BaseRewardVideoButton::SkipButton_OnClick() {
    // A requested video must report its result first.
    if (isRequestPending) return;
    OnSkipButtonClick.Raise();
    // Resetting after the event ends the countdown, so OnUpdate stops retrying.
    ResetButtonCondition();
}

}  // namespace Modules::UiKit
