/*
 * Looks up a placement's settings in the advertising manager.
 */
#include "uikit/video/RewardedVideoPlacements.h"

#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"

namespace Modules::UiKit {

General::RewardedVideoPlacementSettings RewardedVideoPlacements::SettingsOf(const std::string& placement) {
    General::IAdvertisingManager* advertising = General::Services::AdvertisingManager();
    // Without a manager the state is None, which makes video buttons hide their reward button.
    if (!advertising) return {.showAdsState = General::RewardedVideoShowingAdsState::None};
    return advertising->GetPlacementSettings(placement);
}

}  // namespace Modules::UiKit
