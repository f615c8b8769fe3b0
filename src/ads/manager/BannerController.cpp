/*
 * Shows one banner at a time, from the first network that has one ready. ShowBanner keeps that
 * network's adapter in activeBanner, so that HideBanner closes this one even if another network is
 * ready by then. The callback of a show request waits until the network reports the result, while
 * refusals are answered at once.
 */
#include "ads/manager/BannerController.h"

#include "framework/log/CustomDebug.h"

namespace Modules::Advertising {

void BannerController::ShowBanner(const std::string& placement, const AdCallback& callback) {
    if (!placement.empty()) advertisingPlacement = placement;
    // The new placement is kept, but the visible banner stays as it is.
    if (isShowing) return callback.Call(AdActionResultType::Success);
    const Info* info = FindAvailable(advertisingPlacement);
    if (!info) return callback.Call(AdActionResultType::NotAvailable);
    advertisingHideCallback = callback;
    isShowing = true;
    // Set before Show, so that a hide request during that call finds the banner.
    activeBanner = info->controlledElement;
    Show(*activeBanner);
}

void BannerController::HideBanner(const AdCallback& callback) {
    if (isShowing && !activeBanner) {
        callback.Call(AdActionResultType::Error);
        return CustomDebug::LogError("No active banner showing");
    }
    isShowing = false;
    // Even if a hide event has arrived, since it may belong to the previous banner.
    if (const auto banner = std::exchange(activeBanner, nullptr)) banner->HideBanner();
    callback.Call(AdActionResultType::Success);
}

void BannerController::AdvertisingService_OnAdShow(IAdvertisingService* service, AdModule module, AdActionResultType result, int delay,
                                                   Text error, Text adIdentifier) {
    const AdCallback callback = TakeCallback(advertisingHideCallback);  // handlers may already request the next one
    AdvertisingControllerBase::AdvertisingService_OnAdShow(service, module, result, delay, error, adIdentifier);
    callback.Call(result);
}

}  // namespace Modules::Advertising
