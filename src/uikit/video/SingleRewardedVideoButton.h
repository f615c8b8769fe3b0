#pragma once
#include "uikit/video/VideoRequestButton.h"

namespace Modules::UiKit {

/// The kit's standard video button. Returns to its normal look whenever it is reset.
class SingleRewardedVideoButton : public VideoRequestButton {
public:
    Engine::Event<AdActionResultType> OnSingleRewardedVideoButtonShow;

    virtual void SetInteractable(bool isOn) { rewardButton->interactable = isOn; }
    void ResetButtonCondition() override;
    void OnRewardedVideoShow(AdActionResultType result) override;

    REFLECT(SingleRewardedVideoButton, VideoRequestButton)
};

}  // namespace Modules::UiKit
