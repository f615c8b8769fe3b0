#include "ads/manager/BannerController.h"

#include "framework/log/CustomDebug.h"

namespace Modules::Advertising {

void BannerController::ShowBanner(const std::string& placement, const AdCallback& callback) {
    if (!placement.empty()) advertisingPlacement = placement;
    advertisingHideCallback = callback;
    if (isShowing) return callback.Call(AdActionResultType::Success);
    const Info* info = FindAvailable(advertisingPlacement);
    if (!info) return callback.Call(AdActionResultType::NotAvailable);
    isShowing = true;
    activeBanner = info->controlledElement;
    Show(*activeBanner);
}

void BannerController::HideBanner(const AdCallback& callback) {
    if (isShowing && !activeBanner) {
        callback.Call(AdActionResultType::Error);
        return CustomDebug::LogError("No active banner showing");
    }
    if (std::exchange(isShowing, false)) std::exchange(activeBanner, nullptr)->HideBanner();
    callback.Call(AdActionResultType::Success);
}

void BannerController::AdvertisingService_OnAdShow(IAdvertisingService* service, AdModule module, AdActionResultType result, int delay,
                                                   Text error, Text adIdentifier) {
    const AdCallback callback = advertisingHideCallback;
    AdvertisingControllerBase::AdvertisingService_OnAdShow(service, module, result, delay, error, adIdentifier);
    advertisingHideCallback = {};
    callback.Call(result);
}

}  // namespace Modules::Advertising
