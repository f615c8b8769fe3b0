/*
 * A click on retry runs the callback from Initialize first, then hides whichever popup is current
 * by then.
 */
#include "uikit/NoInternetPopupBase.h"

#include "uikit/IUiManager.h"

namespace Modules::UiKit {

void NoInternetPopupBase::OnEnable() { Listen(retryButton->Click, &NoInternetPopupBase::RetryButton_OnClick); }

void NoInternetPopupBase::RetryButton_OnClick() {
    onHideCallback.Call();
    UiManager()->PopupManager().HideCurrent();
}

}  // namespace Modules::UiKit
