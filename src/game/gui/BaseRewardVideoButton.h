#pragma once
#include "game/base/Game.h"
#include "game/gui/NoThanksButton.h"
#include "game/gui/SingleRewardedVideoButton.h"

namespace Mirovane {

/// Also has a button to decline, if its template includes one.
class BaseRewardVideoButton : public SingleRewardedVideoButton {
public:
    Event<> OnSkipButtonClick;

protected:
    void OnEnable() override;
    void OnDisable() override;

    Ref<NoThanksButton> skipButton;

private:
    void SkipButton_OnClick();
    REFLECT(BaseRewardVideoButton, SingleRewardedVideoButton, skipButton)
};

}  // namespace Mirovane
