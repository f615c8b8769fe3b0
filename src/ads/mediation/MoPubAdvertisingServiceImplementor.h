#pragma once
#include "ads/contract/EventAdsImplementor.h"
#include "ads/mediation/KxMoPubManager.h"

namespace Modules::Advertising {

/// Makes the mediation available to the advertising manager as a network, with the ad types listed in its settings.
class MoPubAdvertisingServiceImplementor final : public Engine::Object, public IAdvertisingService {
public:
    /// The keys are read by Initialize, after remote configuration has filled them.
    explicit MoPubAdvertisingServiceImplementor(std::shared_ptr<const MoPubAbTestKeysData> keys = {});
    /// With settings other than those in the file.
    explicit MoPubAdvertisingServiceImplementor(MoPubSettings settings);

    bool IsSupportedByCurrentPlatform() override { return true; }
    std::string ServiceName() override { return "mopub"; }
    const std::vector<std::shared_ptr<IEventAds>>& SupportedAdsModules() override { return supportedAdsModules; }
    Engine::Event<IInitializable*, InitializationStatus>& OnServiceInitialized() override { return onServiceInitialized; }
    bool IsAsyncInitializationEnabled() const override { return false; }
    void PreInitialize() override {}
    /// Only called in programs without a privacy manager, always with true.
    void SetUserConsent(bool isConsentAvailable) override;
    void Initialize() override;

    // Without the advertising manager's rules.
    void ShowVideo() { KxMoPubManager::ShowVideo(); }
    void ShowInterstitial() { KxMoPubManager::ShowInterstitial(); }
    void ShowBanner() { KxMoPubManager::ShowBanner(); }
    void HideBanner() { KxMoPubManager::HideBanner(); }

private:
    void KxMoPubManager_OnUserConsentStatusChange(bool isConsentAvailable, AdActionResultType result, const std::string& error);

    std::shared_ptr<const MoPubAbTestKeysData> moPubAbTestKeysData;
    MoPubSettings moPubSettings;
    std::vector<std::shared_ptr<IEventAds>> supportedAdsModules;
    Engine::Event<IInitializable*, InitializationStatus> onServiceInitialized;
};

}  // namespace Modules::Advertising
