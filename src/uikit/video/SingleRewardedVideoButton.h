#pragma once
#include "uikit/video/VideoRequestButton.h"

namespace Modules::UiKit {

/// The kit's button for a video. Once an answer has come it looks as it did before.
class SingleRewardedVideoButton : public VideoRequestButton {
public:
    Engine::Event<AdActionResultType> OnSingleRewardedVideoButtonShow;

    void ResetButtonCondition() override;
    void OnRewardedVideoShow(AdActionResultType result) override;

    REFLECT(SingleRewardedVideoButton, VideoRequestButton)
};

}  // namespace Modules::UiKit
