/*
 * Declares the adapter that keeps the game's data, test data and tracker until Initialize hands
 * them to CrossPromoService. The interstitial is offered through the list of ads modules, while
 * the ShowAd methods go straight to CrossPromoService and accept any ad type.
 */
#pragma once
#include "ads/contract/EventAdsImplementor.h"
#include "ads/crosspromo/CrossPromoService.h"

namespace CrossPromo {

/// Makes our own promotions available to the advertising manager as a network.
class CrossPromoAdvertisingServiceImplementor final : public Engine::Object, public Modules::General::IAdvertisingService {
public:
    CrossPromoAdvertisingServiceImplementor(std::shared_ptr<IAdvertisingNecessaryInfo> gameData,
                                            std::shared_ptr<ICrossPromoAbTestData> crossPromoAbTestData,
                                            std::shared_ptr<ICrossPromoTracker> crossPromoTracker);

    bool IsSupportedByCurrentPlatform() override { return true; }
    std::string ServiceName() override { return "crosspromo"; }
    // The reference is to a member, so it is valid only as long as this object.
    const std::vector<std::shared_ptr<Modules::General::IEventAds>>& SupportedAdsModules() override { return supportedAdsModules; }
    Engine::Event<Modules::General::IInitializable*, Modules::General::InitializationStatus>& OnServiceInitialized() override {
        return onServiceInitialized;
    }
    // Initialize raises onServiceInitialized before it returns, so there is nothing to wait for.
    bool IsAsyncInitializationEnabled() const override { return false; }
    void PreInitialize() override {}
    // The answer isn't kept: CrossPromoUtils asks KxPrivacyManager itself whenever the advertising
    // id is requested.
    void SetUserConsent(bool) override {}
    /// Without a server nothing is started, and there are no promotions.
    void Initialize() override;

    void ShowAd(AdType adType, const std::string& placement, const ImpressionCallback& callback = {}) {
        CrossPromoService::Instance().ShowAd(adType, placement, callback);
    }
    // Without a placement, CrossPromoService uses the name of the ad type.
    void ShowAd(AdType adType, const ImpressionCallback& callback = {}) { CrossPromoService::Instance().ShowAd(adType, callback); }

private:
    std::shared_ptr<IAdvertisingNecessaryInfo> crossPromoGameData;
    std::shared_ptr<ICrossPromoAbTestData> crossPromoAbTestData;
    std::shared_ptr<ICrossPromoTracker> crossPromoTracker;
    // Filled in the constructor with the single interstitial module.
    std::vector<std::shared_ptr<Modules::General::IEventAds>> supportedAdsModules;
    Engine::Event<Modules::General::IInitializable*, Modules::General::InitializationStatus> onServiceInitialized;
};

}  // namespace CrossPromo
