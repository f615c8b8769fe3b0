/*
 * Opens a decoration once its rewarded video has succeeded.
 */
#include "uikit/templates/builder/DecorCell.h"

namespace Modules::UiKit::Builder {

void DecorCell::OnEnable() {
    // The base class sets up its own part first; this adds the video button's result.
    Meta::DecorCell<RewardedVideoAdvertisingButton>::OnEnable();
    Listen(adsGetButton->OnSingleRewardedVideoButtonShow, &DecorCell::RewardVideoButton_OnRewardedVideoButtonShow);
}

void DecorCell::RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType adResultType) {
    if (adResultType == AdActionResultType::Success) OpenItem(RewardedButtonPlacement);
}

}  // namespace Modules::UiKit::Builder
