#pragma once
#include "engine/ui/Button.h"
#include "framework/abstraction/AdTypes.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

using General::AdActionResultType;

/// Base class of the screen after a won level. It offers a video; derived classes define what follows.
class ResultWinScreenBase : public UiScreen {
protected:
    void OnEnable() override;
    virtual void ContinueButton_OnClick();
    virtual void SecondaryContinueButton_OnClick();
    virtual void FreeRewardButton_OnClick() {}
    virtual void ResultWinScreen_OnRewardedVideoShow(AdActionResultType) {}
    virtual void ResultWinScreen_OnInterstitialShow(AdActionResultType) {}

private:
    Ref<Engine::Button> continueButton, secondaryContinueButton;
    Ref<Engine::Button> freeRewardButton;  // optional in a template
    REFLECT(ResultWinScreenBase, UiScreen, continueButton, secondaryContinueButton, freeRewardButton)
};

}  // namespace Modules::UiKit
