#pragma once
#include "engine/ui/Button.h"
#include "framework/abstraction/AdTypes.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

using General::AdActionResultType;

/// Base class of the screen after a lost level.
class ResultLoseScreenBase : public UiScreen {
protected:
    void OnEnable() override;
    virtual void ContinueButton_OnClick();
    virtual void ResultLoseScreen_OnRewardedVideoShow(AdActionResultType) {}

private:
    Ref<Engine::Button> continueButton;
    REFLECT(ResultLoseScreenBase, UiScreen, continueButton)
};

}  // namespace Modules::UiKit
