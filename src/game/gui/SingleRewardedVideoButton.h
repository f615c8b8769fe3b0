#pragma once
#include "game/base/Game.h"
#include "uikit/video/VideoRequestButton.h"

namespace Mirovane {

/// Shows a video for a reward. Derived classes restore its normal look afterwards.
class SingleRewardedVideoButton : public Modules::UiKit::VideoRequestButton {
    REFLECT(SingleRewardedVideoButton, VideoRequestButton)
};

}  // namespace Mirovane
