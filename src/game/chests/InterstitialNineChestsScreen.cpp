/*
 * Requests interstitials at three moments of the nine chests: when the component wakes, when the
 * player declines more keys, and when it is destroyed.
 */
#include "game/chests/InterstitialNineChestsScreen.h"

#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane {

static void Ask(const char* placement) {
    // Without an advertising manager the request is dropped. The empty callback means that nothing
    // waits for the result.
    if (auto* manager = Modules::General::Services::AdvertisingManager())
        manager->TryShowAdByModule(Modules::General::AdModule::Interstitial, placement, {});
}

void InterstitialNineChestsScreen::OnWake() { Ask("Before9ChestInterstitial"); }
void InterstitialNineChestsScreen::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().ChestEvents().NineChestsSkipClicked, this,
           [] { Ask("NoThanksClick9ChestInterstitial"); });
}
void InterstitialNineChestsScreen::OnDestroy() { Ask("After9ChestInterstitial"); }

}  // namespace Mirovane
