/*
 * Turns clicks on a win screen into ad requests: the main continue button asks for a rewarded
 * video, the secondary one for an interstitial. Each result goes to a virtual handler that is
 * empty here, so going on is left to the derived class.
 */
#include "uikit/templates/ResultWinScreenBase.h"

#include "framework/Services.h"
#include "uikit/IUiAdsController.h"

namespace Modules::UiKit {

// Looked up at each click, so opening the screen needs no ad service yet.
static std::shared_ptr<IUiAdsController> Ads() { return General::Services::GetRequiredService<IUiAdsController>(); }

void ResultWinScreenBase::OnEnable() {
    Listen(continueButton->Click, &ResultWinScreenBase::ContinueButton_OnClick);
    Listen(secondaryContinueButton->Click, &ResultWinScreenBase::SecondaryContinueButton_OnClick);
    if (freeRewardButton) Listen(freeRewardButton->Click, &ResultWinScreenBase::FreeRewardButton_OnClick);
}

void ResultWinScreenBase::ContinueButton_OnClick() {
    Ads()->TryShowResultRewardVideo({this, &ResultWinScreenBase::ResultWinScreen_OnRewardedVideoShow});
}
void ResultWinScreenBase::SecondaryContinueButton_OnClick() {
    Ads()->TryShowResultWinInterstitial({this, &ResultWinScreenBase::ResultWinScreen_OnInterstitialShow});
}

}  // namespace Modules::UiKit
