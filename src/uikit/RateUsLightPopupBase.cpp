/*
 * Connects the close and rate buttons to their overridable handlers when the popup is enabled.
 */
#include "uikit/RateUsLightPopupBase.h"

namespace Modules::UiKit {

void RateUsLightPopupBase::OnEnable() {
    Listen(closeButton->Click, &RateUsLightPopupBase::CloseButton_OnClick);
    Listen(rateButton->Click, &RateUsLightPopupBase::RateButton_OnClick);
}

}  // namespace Modules::UiKit
