/*
 * Shows, hides and locks ads by type, and keeps the banner out of the way of full-screen ads. A
 * request passes the availability rules and goes to the controller for its type, whose events come
 * back through the Controller_ handlers and are raised again for the program. The wish for a
 * banner is kept in isNeedShowBanner, apart from whether one is visible. UpdateBannerVisibility
 * brings the two together, so code that may change the answer, such as a lock or the end of a
 * full-screen ad, must call it.
 */
#include "ads/manager/BaseAdvertisingManager.h"

#include <climits>

#include "engine/base/Program.h"
#include "platform/activity/ReachabilityHandler.h"

namespace Modules::Advertising {

using namespace Engine;

static void LogUnknown(AdModule module) { CustomDebug::LogErrorFormat("{} is not implemented!", EnumName(module)); }

BaseAdvertisingManager::BaseAdvertisingManager() {
    SubscribeOnController(interstitialController);
    SubscribeOnController(rewardedVideoController);
    SubscribeOnController(bannerController);
    SubscribeOnController(crossPromoController);
}

void BaseAdvertisingManager::SubscribeOnController(AdvertisingControllerBase& controller) {
    controller.OnAdRespond.Add(this, &BaseAdvertisingManager::Controller_OnAdRespond);
    // Since this handler is virtual, the event reaches the override in a derived class.
    controller.OnAdShow.Add(this, &BaseAdvertisingManager::Controller_OnAdShow);
    controller.OnAdHide.Add(this, &BaseAdvertisingManager::Controller_OnAdHide);
    controller.OnAdClick.Add(this, &BaseAdvertisingManager::Controller_OnAdClick);
}

std::vector<std::shared_ptr<IAdvertisingService>> BaseAdvertisingManager::RunningServices() {
    return AvailableServicesOf<IAdvertisingService>();
}

// ---- show and hide

void BaseAdvertisingManager::TryShowAdByModule(AdModule module, const std::string& placement, AdCallback callback) {
    if (Program::IsQuitting()) return callback.Call(AdActionResultType::NotAvailable);
    const auto isAvailable = [&] { return IsAdModuleByPlacementAvailable(module, placement); };
    // A due cross promotion replaces the interstitial, but only if the rules of the requested
    // placement allow one. This path returns before the connection test, so it isn't subject to
    // it.
    if (module == AdModule::Interstitial && IsAdModuleByPlacementAvailable(module, AdPlacementType::DefaultCrossPromoPlacement)) {
        if (!isAvailable()) return callback.Call(AdActionResultType::NotAvailable);
        bannerController.HideBanner({});
        return crossPromoController.ShowInterstitial(placement, callback);
    }
    if (module == AdModule::Banner) ShowAdByModule(module, placement, callback);  // also remembers the request while offline
    if (!ReachabilityHandler::Instance().IsReachable()) return callback.Call(AdActionResultType::NoInternet);
    if (!isAvailable()) return callback.Call(AdActionResultType::NotAvailable);
    ShowAdByModule(module, placement, callback);
}

void BaseAdvertisingManager::ShowAdByModule(AdModule module, const std::string& placement, const AdCallback& callback) {
    switch (module) {
        case AdModule::RewardedVideo:
            // Only the controller is told to hide, so isNeedShowBanner keeps its value and the
            // banner can return after the ad.
            bannerController.HideBanner({});
            rewardedVideoController.ShowVideo(placement, callback);
            break;
        case AdModule::Interstitial:
            bannerController.HideBanner({});
            interstitialController.ShowInterstitial(placement, callback);
            break;
        case AdModule::Banner:
            // Stays set even if no banner can be shown now, so that a later update can still show
            // it.
            isNeedShowBanner = true;
            bannerController.SetAdvertisingPlacement(placement);
            return UpdateBannerVisibility(callback);
        default:
            return LogUnknown(module);
    }
    if (!IsFullScreenAdShowing()) UpdateBannerVisibility();  // no network had an ad
}

// May be called repeatedly: a request for a banner that is already visible only reports success,
// and hiding when there is none changes nothing. The callback is passed on only if a banner is
// available; the hiding branch leaves it uncalled.
void BaseAdvertisingManager::UpdateBannerVisibility(const AdCallback& callback) {
    const std::string placement = bannerController.AdvertisingPlacement();
    if (isNeedShowBanner && IsAdModuleByPlacementAvailable(AdModule::Banner, placement)) bannerController.ShowBanner(placement, callback);
    else bannerController.HideBanner({});
}

void BaseAdvertisingManager::TryHideAdByModule(AdModule module, AdCallback callback) {
    switch (module) {
        case AdModule::Banner:
            // Cleared as well, or the next UpdateBannerVisibility could bring the banner back.
            isNeedShowBanner = false;
            return bannerController.HideBanner(callback);
        case AdModule::RewardedVideo:
            return rewardedVideoController.HideRewardedVideo(callback);
        case AdModule::Interstitial:
            return interstitialController.HideInterstitial(callback);
        default:
            LogUnknown(module);
    }
}

// ---- availability

bool BaseAdvertisingManager::IsFullScreenAdShowing() {
    return interstitialController.IsShowing() || rewardedVideoController.IsShowing() || crossPromoController.IsShowing();
}

bool BaseAdvertisingManager::IsAdModuleByPlacementAvailable(AdModule module, const std::string& placement) {
    if (!IsFullScreen(module) && module != AdModule::Banner) return LogUnknown(module), false;
    // A full-screen ad blocks every type, the banner included. The placement rules come last, as
    // they may have to ask the networks.
    return !IsFullScreenAdShowing() && !IsLocked(module) && adPlacementsController.IsAdModuleByPlacementAvailable(module, placement);
}

bool BaseAdvertisingManager::IsCrossPromoInterstitialAvailable(const std::string& placement) {
    // Repeats the checks for a showing ad and for locks, because adPlacementsController can also
    // be asked directly, past IsAdModuleByPlacementAvailable.
    return !IsFullScreenAdShowing() && !IsLocked(AdModule::Interstitial) && crossPromoController.IsInterstitialAvailable(placement);
}

void BaseAdvertisingManager::LockAd(AdModule module, const std::string& reason) {
    lockAdReasons.at(module).push_back(reason);
    if (module == AdModule::Banner) UpdateBannerVisibility();
}

void BaseAdvertisingManager::UnlockAd(AdModule module, const std::string& reason) {
    std::vector<std::string>& reasons = lockAdReasons.at(module);
    // Finds a single entry, so after two locks with the same reason the first unlock leaves one in
    // place. An unknown reason is ignored.
    const auto found = std::find(reasons.begin(), reasons.end(), reason);
    if (found != reasons.end()) reasons.erase(found);
    if (module == AdModule::Banner) UpdateBannerVisibility();
}

void BaseAdvertisingManager::FillPreDefinedAvailabilityParameters() {
    const auto add = [this](AdModule module, const char* name, PlacementPredicate hasAd) {
        availabilityParametersLib.Add(AdAvailabilityParameter(module, name, std::move(hasAd), INT_MAX));
    };
    add(AdModule::Interstitial, AdAvailabilityParameterType::DefaultParameter,
        {&interstitialController, &InterstitialController::IsInterstitialAvailable});
    add(AdModule::Banner, AdAvailabilityParameterType::DefaultParameter, {&bannerController, &BannerController::IsBannerAvailable});
    add(AdModule::RewardedVideo, AdAvailabilityParameterType::DefaultParameter,
        {&rewardedVideoController, &RewardedVideoController::IsRewardedVideoAvailable});
    add(AdModule::Interstitial, AdAvailabilityParameterType::DefaultCrossPromoAvailability,
        {this, &BaseAdvertisingManager::IsCrossPromoInterstitialAvailable});
}

void BaseAdvertisingManager::FillPreDefinedPlacements() {
    // These placements ask only whether an ad is ready. The conditions must have been filled in
    // before, because they are looked up here.
    for (const AdModule module : {AdModule::Interstitial, AdModule::Banner, AdModule::RewardedVideo})
        adPlacementsController.AddPlacement(
            {module,
             AdPlacementType::DefaultPlacement,
             {availabilityParametersLib.GetAdAvailabilityParameter(module, AdAvailabilityParameterType::DefaultParameter)}});
}

// ---- events of the networks

void BaseAdvertisingManager::Controller_OnAdRespond(AdModule module, int, AdActionResultType result, Text, Text) {
    const bool isBannerReady = module == AdModule::Banner && result == AdActionResultType::Success;
    // The banner is brought up to date before the handlers run, so they see the current state.
    if (isBannerReady) UpdateBannerVisibility();
    onAdRespond.Raise(module, result);
    if (isBannerReady) TryShowAdByModule(AdModule::Banner, AdPlacementType::DefaultPlacement);
}

void BaseAdvertisingManager::Controller_OnAdShow(AdModule module, AdActionResultType result, int, Text, Text, Text) {
    // The banner was hidden for the full-screen ad, and since that failed to appear, it can return
    // here.
    if (IsFullScreen(module) && result == AdActionResultType::Error) UpdateBannerVisibility();
    onAdShow.Raise(module, result);
}

void BaseAdvertisingManager::Controller_OnAdHide(AdModule module, AdActionResultType result, Text, Text) {
    // The banner returns before the handlers run; one that requests another full-screen ad hides
    // it again through ShowAdByModule.
    if (IsFullScreen(module)) UpdateBannerVisibility();
    onAdHide.Raise(module, result);
}

void BaseAdvertisingManager::Controller_OnAdClick(AdModule module, Text, Text) { onAdClick.Raise(module); }

}  // namespace Modules::Advertising
