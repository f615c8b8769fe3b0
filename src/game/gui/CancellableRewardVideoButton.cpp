/*
 * Extends the base button's steps: the base reset runs first, then the normal look is restored,
 * and a video's result goes to the base before listeners hear of it.
 */
#include "game/gui/CancellableRewardVideoButton.h"

namespace Mirovane {

void CancellableRewardVideoButton::SetEnabled(bool value) {
    rewardButton->SetEnabled(value);
    if (skipButton) skipButton->SetEnabled(value);
}

void CancellableRewardVideoButton::ResetButtonCondition() {
    BaseRewardVideoButton::ResetButtonCondition();
    ShowNormalLook();
}

void CancellableRewardVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    BaseRewardVideoButton::OnRewardedVideoShow(result);
    OnRewardedVideoButtonShow.Raise(this, result);
}

}  // namespace Mirovane
