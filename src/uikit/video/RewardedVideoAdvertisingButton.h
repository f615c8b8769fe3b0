#pragma once
#include "uikit/video/BaseRewardVideoButton.h"

namespace Modules::UiKit {

/// Reports the result of each video to its screen, which can also stop it from waiting for one.
class RewardedVideoAdvertisingButton : public BaseRewardVideoButton {
public:
    Engine::Event<AdActionResultType> OnRewardedVideoButtonShow;

    /// Stops retrying. Its loading indicator remains until it is reset.
    void StopRewardRequest() { isTimerStarted = false; }
    void OnRewardedVideoShow(AdActionResultType result) override {
        BaseRewardVideoButton::OnRewardedVideoShow(result);
        OnRewardedVideoButtonShow.Raise(result);
    }

    REFLECT(RewardedVideoAdvertisingButton, BaseRewardVideoButton)
};

}  // namespace Modules::UiKit
