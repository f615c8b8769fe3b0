#pragma once
#include "uikit/video/BaseRewardVideoButton.h"

namespace Modules::UiKit {

/// Tells its screen how each video ended, and can give up waiting for one.
class RewardedVideoAdvertisingButton : public BaseRewardVideoButton {
public:
    Engine::Event<AdActionResultType> OnRewardedVideoButtonShow;

    /// It looks as if it still waited, until it is reset.
    void StopRewardRequest() { isTimerStarted = false; }
    void OnRewardedVideoShow(AdActionResultType result) override {
        BaseRewardVideoButton::OnRewardedVideoShow(result);
        OnRewardedVideoButtonShow.Raise(result);
    }

    REFLECT(RewardedVideoAdvertisingButton, BaseRewardVideoButton)
};

}  // namespace Modules::UiKit
