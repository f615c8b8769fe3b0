#pragma once
#include "game/gui/BaseRewardVideoButton.h"

namespace Mirovane {

using Modules::General::AdActionResultType;

/// Reports the result of each video to its screen, and can stop waiting for one.
class CancellableRewardVideoButton final : public BaseRewardVideoButton {
public:
    Event<CancellableRewardVideoButton*, AdActionResultType> OnRewardedVideoButtonShow;

    const std::string& Placement() const { return placement; }
    /// Also affects the decline button, so that only one of them can be pressed.
    void SetEnabled(bool value);
    void StopRewardRequest() { isTimerStarted = false; }
    void ResetButtonCondition() override;
    void OnRewardedVideoShow(AdActionResultType result) override;

private:
    REFLECT(CancellableRewardVideoButton, BaseRewardVideoButton)
};

}  // namespace Mirovane
