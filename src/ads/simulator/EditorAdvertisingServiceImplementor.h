#pragma once
#include "ads/contract/EventAdsImplementor.h"
#include "ads/simulator/AdvertisingEditorSettings.h"

namespace Modules::Advertising {

/// Simulates a network without a phone, with placeholders instead of ads. Always compiled in, but never enabled: to use
/// it, derive a class whose IsSupportedByCurrentPlatform returns true.
class EditorAdvertisingServiceImplementor : public Engine::Object, public IAdvertisingService {
public:
    explicit EditorAdvertisingServiceImplementor(AdvertisingEditorSettings settings);

    bool IsSupportedByCurrentPlatform() override { return false; }
    std::string ServiceName() override { return "editor"; }
    const std::vector<std::shared_ptr<IEventAds>>& SupportedAdsModules() override { return supportedAdsModules; }
    Engine::Event<IInitializable*, InitializationStatus>& OnServiceInitialized() override { return onServiceInitialized; }
    bool IsAsyncInitializationEnabled() const override { return true; }
    void PreInitialize() override {}
    void SetUserConsent(bool) override {}
    void Initialize() override;

private:
    const AdvertisingEditorSettings advertisingEditorSettings;
    std::vector<std::shared_ptr<IEventAds>> supportedAdsModules;
    Engine::Event<IInitializable*, InitializationStatus> onServiceInitialized;
};

}  // namespace Modules::Advertising
