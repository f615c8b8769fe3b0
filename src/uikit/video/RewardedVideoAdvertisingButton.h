#pragma once
#include "uikit/video/BaseRewardVideoButton.h"

namespace Modules::UiKit {

/// Reports the result of each video to its screen, and can stop waiting for one.
class RewardedVideoAdvertisingButton : public BaseRewardVideoButton {
public:
    Engine::Event<AdActionResultType> OnRewardedVideoButtonShow;

    /// It keeps its waiting look until it is reset.
    void StopRewardRequest() { isTimerStarted = false; }
    void OnRewardedVideoShow(AdActionResultType result) override {
        BaseRewardVideoButton::OnRewardedVideoShow(result);
        OnRewardedVideoButtonShow.Raise(result);
    }

    REFLECT(RewardedVideoAdvertisingButton, BaseRewardVideoButton)
};

}  // namespace Modules::UiKit
