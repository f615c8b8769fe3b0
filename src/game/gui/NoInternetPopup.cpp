#include "game/gui/NoInternetPopup.h"

namespace Gui::Popups::NoInternet {

using Modules::UiKit::NoInternetPopupBase;

// The handler leaves first: whoever hears of the end may show the popup again, and then the button counts anew.
void NoInternetPopup::RetryButton_OnClick() {
    retryButton->Click.Remove(this, &NoInternetPopupBase::RetryButton_OnClick);
    NoInternetPopupBase::RetryButton_OnClick();
}

}  // namespace Gui::Popups::NoInternet
