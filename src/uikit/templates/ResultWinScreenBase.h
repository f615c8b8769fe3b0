#pragma once
#include "engine/ui/Button.h"
#include "framework/abstraction/AdTypes.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

using General::AdActionResultType;

/// The base of a screen for a level that was won. It offers a video; what comes then is up to the derived class.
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
    Ref<Engine::Button> freeRewardButton;  // a template may lack it
    REFLECT(ResultWinScreenBase, UiScreen, continueButton, secondaryContinueButton, freeRewardButton)
};

}  // namespace Modules::UiKit
