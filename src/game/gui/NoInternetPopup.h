#pragma once
#include "uikit/NoInternetPopupBase.h"

namespace Gui::Popups::NoInternet {

/// Retries only once each time it is shown, however often its button is pressed.
class NoInternetPopup final : public Modules::UiKit::NoInternetPopupBase {
public:
    void RetryButton_OnClick() override;

private:
    REFLECT(NoInternetPopup, NoInternetPopupBase)
};

}  // namespace Gui::Popups::NoInternet
