/*
 * Gathers the banner, interstitial, rewarded video and cross-promo controllers behind one
 * interface, where callers name an AdModule and usually a placement. Outcomes are exposed as four
 * events, and a fifth for initialization is borrowed from ServicesInitializer. The controllers
 * share one analytics tracker, one availability library and one set of placements, all held here.
 * A module can also be locked for several reasons at once, and it stays locked until its list of
 * reasons is empty.
 */
#pragma once
#include "ads/manager/BannerController.h"
#include "ads/manager/CrossPromoController.h"
#include "ads/manager/InterstitialController.h"
#include "ads/manager/RewardedVideoController.h"
#include "ads/placements/AdPlacementsController.h"
#include "framework/startup/ServicesInitializer.h"

namespace Modules::Advertising {

/// Shows and hides all types of ads through the available networks. The banner is hidden during full-screen ads.
class BaseAdvertisingManager : public ServicesInitializer, public IAdvertisingManager {
public:
    BaseAdvertisingManager();

    Engine::Event<InitializationStatus>& OnInitialized() override { return ServicesInitializer::OnInitialized; }
    Engine::Event<AdModule, AdActionResultType>& OnAdRespond() override { return onAdRespond; }
    Engine::Event<AdModule, AdActionResultType>& OnAdShow() override { return onAdShow; }
    Engine::Event<AdModule, AdActionResultType>& OnAdHide() override { return onAdHide; }
    Engine::Event<AdModule>& OnAdClick() override { return onAdClick; }

    void TryShowAdByModule(AdModule module, const std::string& placement, AdCallback callback = {}) override;
    void TryHideAdByModule(AdModule module, AdCallback callback = {}) override;
    bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& placement) override;
    bool IsFullScreenAdShowing() override;
    // Asks the controller for the banner's actual state; isNeedShowBanner is a separate flag and
    // has no part in the answer.
    bool IsBannerShowing() const { return bannerController.IsShowing(); }
    /// Whether an interstitial for another of our games is ready.
    virtual bool IsCrossPromoInterstitialAvailable(const std::string& placement);
    void LockAd(AdModule module, const std::string& reason) override;
    void UnlockAd(AdModule module, const std::string& reason) override;
    std::vector<std::shared_ptr<IAdvertisingService>> RunningServices() override;

protected:
    using Text = const std::string&;

    // Compares for equality, so it expects a single module and not several combined with the |
    // operator.
    static bool IsFullScreen(AdModule module) { return module == AdModule::RewardedVideo || module == AdModule::Interstitial; }

    virtual void FillPreDefinedAvailabilityParameters();
    virtual void FillPreDefinedPlacements();

    virtual void Controller_OnAdRespond(AdModule module, int delay, AdActionResultType result, Text error, Text adIdentifier);
    virtual void Controller_OnAdShow(AdModule module, AdActionResultType result, int delay, Text error, Text adIdentifier, Text placement);
    virtual void Controller_OnAdHide(AdModule module, AdActionResultType result, Text error, Text adIdentifier);

    // Members are built in this order and destroyed in reverse, so the tracker, library and
    // placements exist for the controllers' whole lifetime. Keep them first.
    AdAnalyticsTracker analyticsTracker;
    AdAvailabilityParametersLib availabilityParametersLib;
    AdPlacementsController adPlacementsController;
    CrossPromoController crossPromoController;
    BannerController bannerController;
    InterstitialController interstitialController;
    RewardedVideoController rewardedVideoController;

private:
    void SubscribeOnController(AdvertisingControllerBase& controller);
    void Controller_OnAdClick(AdModule module, Text adIdentifier, Text placement);
    void ShowAdByModule(AdModule module, const std::string& placement, const AdCallback& callback);
    void UpdateBannerVisibility(const AdCallback& callback = {});
    // The lookup with at() adds nothing to the map, so the module needs an entry in lockAdReasons
    // beforehand. With two reasons in the list, removing one still leaves the module locked.
    bool IsLocked(AdModule module) const { return !lockAdReasons.at(module).empty(); }

    Engine::Event<AdModule, AdActionResultType> onAdRespond, onAdShow, onAdHide;
    Engine::Event<AdModule> onAdClick;
    bool isNeedShowBanner = false;
    // The empty lists make these three modules start unlocked. Another module needs its own entry
    // here before IsLocked can be asked about it.
    Engine::OrderedMap<AdModule, std::vector<std::string>> lockAdReasons{
        {AdModule::Banner, {}}, {AdModule::Interstitial, {}}, {AdModule::RewardedVideo, {}}};
};

}  // namespace Modules::Advertising
