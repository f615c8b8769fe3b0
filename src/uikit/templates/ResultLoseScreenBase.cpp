/*
 * Asks the ads service for an interstitial when the player continues after a loss. The result goes
 * to ResultLoseScreen_OnRewardedVideoShow, which does nothing unless overridden.
 */
#include "uikit/templates/ResultLoseScreenBase.h"

#include "framework/Services.h"
#include "uikit/IUiAdsController.h"

namespace Modules::UiKit {

void ResultLoseScreenBase::OnEnable() { Listen(continueButton->Click, &ResultLoseScreenBase::ContinueButton_OnClick); }
void ResultLoseScreenBase::ContinueButton_OnClick() {
    General::Services::GetRequiredService<IUiAdsController>()->TryShowResultFailInterstitial(
        {this, &ResultLoseScreenBase::ResultLoseScreen_OnRewardedVideoShow});
}

}  // namespace Modules::UiKit
