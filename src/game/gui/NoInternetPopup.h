#pragma once
#include "uikit/NoInternetPopupBase.h"

namespace Gui::Popups::NoInternet {

/// Tries again once a showing, however often its button is pressed while it goes.
class NoInternetPopup final : public Modules::UiKit::NoInternetPopupBase {
public:
    void RetryButton_OnClick() override;

private:
    REFLECT(NoInternetPopup, NoInternetPopupBase)
};

}  // namespace Gui::Popups::NoInternet
