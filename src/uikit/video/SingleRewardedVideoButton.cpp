/*
 * Adds the normal look to each reset and an event to each result.
 */
#include "uikit/video/SingleRewardedVideoButton.h"

namespace Modules::UiKit {

void SingleRewardedVideoButton::ResetButtonCondition() {
    VideoRequestButton::ResetButtonCondition();
    // Comes after the reset, so that the label shows the restored number.
    ShowNormalLook();
}

void SingleRewardedVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    VideoRequestButton::OnRewardedVideoShow(result);
    OnSingleRewardedVideoButtonShow.Raise(result);
}

}  // namespace Modules::UiKit
