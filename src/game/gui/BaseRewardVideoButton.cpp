/*
 * Ties the decline button to the component's active time: it is shown and listened to on enabling,
 * and both are undone on disabling.
 */
#include "game/gui/BaseRewardVideoButton.h"

namespace Mirovane {

void BaseRewardVideoButton::OnEnable() {
    SingleRewardedVideoButton::OnEnable();
    if (!skipButton) return;
    skipButton->AddListener(this, &BaseRewardVideoButton::SkipButton_OnClick);
    skipButton->SetVisible(true);
}

void BaseRewardVideoButton::OnDisable() {
    SingleRewardedVideoButton::OnDisable();
    if (!skipButton) return;
    skipButton->RemoveListener(this, &BaseRewardVideoButton::SkipButton_OnClick);
    skipButton->SetVisible(false);
}

void BaseRewardVideoButton::SkipButton_OnClick() {
    // A decline has no effect while a request is pending.
    if (isRequestPending) return;
    OnSkipButtonClick.Raise();
    ResetButtonCondition();
}

}  // namespace Mirovane
