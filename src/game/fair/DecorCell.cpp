/*
 * Opens the decoration under the fair's rewarded placement once its video ends in success; the
 * handler ignores every other result.
 */
#include "game/fair/DecorCell.h"

namespace Mirovane {

void DecorCell::OnEnable() {
    Modules::Meta::DecorCell<CancellableRewardVideoButton>::OnEnable();
    Listen(adsGetButton->OnRewardedVideoButtonShow, &DecorCell::AdsGetButton_OnRewardedVideoButtonShow);
}

void DecorCell::AdsGetButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result == AdActionResultType::Success) OpenItem(RewardedButtonPlacement);
}

}  // namespace Mirovane
