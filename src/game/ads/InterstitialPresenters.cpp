/*
 * Asks for an interstitial at certain moments in the interface, such as a screen opening or a
 * button being clicked. Each presenter subscribes when it is enabled, and its handler leads to a
 * request with a placement name. Whether an ad then appears is up to the advertising manager.
 */
#include "game/ads/InterstitialPresenters.h"

#include <algorithm>

#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/ServicesHub.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane {

void InterstitialPresenter::RequestInterstitial(const std::string& placement) {
    // Without an advertising manager nothing happens, so presenters need no check of their own.
    if (auto* advertising = Modules::General::Services::AdvertisingManager())
        advertising->TryShowAdByModule(AdModule::Interstitial, placement);
}

void InterstitialScreenPresenter::OnEnable() {
    Listen(ScreenBase::OnShowScreen(), &InterstitialScreenPresenter::ScreenBase_OnShowScreen);
    Listen(ScreenBase::OnCloseScreen(), &InterstitialScreenPresenter::ScreenBase_OnCloseScreen);
}

void InterstitialScreenPresenter::Request(ScreenType type, const std::string& placement) const {
    // Stored in a local variable so that begin and end below belong to the same vector.
    const std::vector<ScreenType> types = ScreenTypes();
    // An empty placement turns the request off, even for a screen type in the list.
    if (!placement.empty() && std::find(types.begin(), types.end(), type) != types.end()) RequestInterstitial(placement);
}

void InterstitialGalleryPresenter::OnEnable() {
    // Keeps the subscriptions to screens opening and closing, which this override would otherwise
    // replace.
    InterstitialScreenPresenter::OnEnable();
    Listen(ServicesHub::Instance().GameEventService().ShopEvents().TabSwitched, &InterstitialGalleryPresenter::ShopEvents_OnTabSwitched);
}

void InterstitialFunFairOnContinuePresenter::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().FunFairEvents().ContinueClicked,
           &InterstitialFunFairOnContinuePresenter::FunFairEvents_OnContinueClicked);
}

void InterstitialOnChestInventoryItemUnlockPresenter::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().ChestEvents().UnlockItemPanelPreparingClose,
           &InterstitialOnChestInventoryItemUnlockPresenter::ChestEvents_OnUnlockItemPanelPreparingClose);
}

void InterstitialNineChestsScreen::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().ChestEvents().NineChestsSkipClicked,
           &InterstitialNineChestsScreen::ChestEvents_OnNineChestsSkipClicked);
}

}  // namespace Mirovane
