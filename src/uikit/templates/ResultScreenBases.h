#pragma once
#include "engine/ui/Button.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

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

/// The same for one that was lost.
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
