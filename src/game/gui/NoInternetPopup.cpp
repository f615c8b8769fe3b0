#include "game/gui/NoInternetPopup.h"

namespace Gui::Popups::NoInternet {

using Modules::UiKit::NoInternetPopupBase;

// Unsubscribes before closing, since a handler of the closing event may show the popup, which subscribes again.
void NoInternetPopup::RetryButton_OnClick() {
    retryButton->Click.Remove(this, &NoInternetPopupBase::RetryButton_OnClick);
    NoInternetPopupBase::RetryButton_OnClick();
}

}  // namespace Gui::Popups::NoInternet
