#pragma once
#include "uikit/video/SingleRewardedVideoButton.h"

namespace Modules::UiKit {

/// Also has a button to decline, if its template includes one.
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
