#pragma once
#include "uikit/video/RewardedVideoButton.h"

namespace Modules::UiKit {

/// Shows another button instead of the video button if its placement offers no reward.
class CompositeRewardedVideoButton final : public RewardedVideoButton {
public:
    void SetInteractable(bool isOn) override;
    void ResetButtonCondition() override;

protected:
    void OnEnable() override;

private:
    Engine::Ref<Engine::Button> compositeSkipButton;
    Engine::Ref<Engine::SceneObject> compositeSkipButtonComponent;
    REFLECT(CompositeRewardedVideoButton, RewardedVideoButton, compositeSkipButton, compositeSkipButtonComponent)
};

}  // namespace Modules::UiKit
