#pragma once
#include "game/gui/BaseRewardVideoButton.h"

namespace Mirovane {

using Modules::General::AdActionResultType;

/// Tells its screen how each video ended, and can give up waiting for one.
class CancellableRewardVideoButton final : public BaseRewardVideoButton {
public:
    Event<CancellableRewardVideoButton*, AdActionResultType> OnRewardedVideoButtonShow;

    const std::string& Placement() const { return placement; }
    /// With the way to decline, so that nobody can answer twice.
    void SetEnabled(bool value);
    void StopRewardRequest() { isTimerStarted = false; }
    void ResetButtonCondition() override;
    void OnRewardedVideoShow(AdActionResultType result) override;

private:
    REFLECT(CancellableRewardVideoButton, BaseRewardVideoButton)
};

}  // namespace Mirovane
