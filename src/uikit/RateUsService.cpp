/*
 * Opens a store address from the settings, then marks the game as rated in the given storage. The
 * mark means that the page was requested, not that a rating was given.
 */
#include "uikit/RateUsService.h"

#include "engine/net/Internet.h"

namespace Modules::UiKit {

void RateUsService::RateApp(IRateUsPersistence& rateUsPersistence) {
    Engine::Internet::OpenAddress(RateUsSettings::Instance().UrlAndroid());
    SetRated(rateUsPersistence);
}

bool RateUsService::TryToShowNativeRatePopupIos(IRateUsPersistence& rateUsPersistence) {
    Engine::Internet::OpenAddress(RateUsSettings::Instance().UrlIos());
    SetRated(rateUsPersistence);
    return false;
}

}  // namespace Modules::UiKit
