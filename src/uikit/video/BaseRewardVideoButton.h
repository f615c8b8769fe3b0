#pragma once
#include "uikit/video/SingleRewardedVideoButton.h"

namespace Modules::UiKit {

/// A video button with an optional second button to decline.
class BaseRewardVideoButton : public SingleRewardedVideoButton {
public:
    Engine::Event<> OnSkipButtonClick;

    void SetInteractable(bool isOn) override;

protected:
    void OnEnable() override;
    void SkipButton_OnClick();

private:
    Engine::Ref<Engine::Button> skipButton;
    REFLECT(BaseRewardVideoButton, SingleRewardedVideoButton, skipButton)
};

}  // namespace Modules::UiKit
