#pragma once
#include "uikit/video/SingleRewardedVideoButton.h"

namespace Modules::UiKit {

/// The same with a way to decline, unless its template has none.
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
