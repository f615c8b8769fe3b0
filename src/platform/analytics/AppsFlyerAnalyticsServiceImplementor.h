/*
 * Declares the back end that lets AnalyticsManager treat AppsFlyer like other analytics services.
 * It holds only its start settings and its own event; the remaining state lives in the static
 * KxAppsFlyerManager, so all instances share one plug-in. SetUserConsent must come before
 * Initialize, with either answer, or the manager ends the program.
 */
#pragma once
#include "platform/analytics/KxAppsFlyerManager.h"

namespace Modules::General {

/// Sends analytics events to the attribution service, in order, on another thread.
class AppsFlyerAnalyticsServiceImplementor final : public Engine::Object, public IAnalyticsService {
public:
    explicit AppsFlyerAnalyticsServiceImplementor(AppsFlyerSettings settings) : appsFlyerSettings(std::move(settings)) {}

    Engine::Event<IInitializable*, InitializationStatus>& OnServiceInitialized() override { return onServiceInitialized; }
    bool IsAsyncWorkAvailable() override { return true; }
    bool IsAsyncInitializationEnabled() const override { return false; }
    void PreInitialize() override {}
    void SetUserConsent(bool isConsentAvailable) override { KxAppsFlyerManager::SetUserConsent(isConsentAvailable); }
    void Initialize() override;
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) override;

    // Asks the plug-in directly on the caller's thread, without waiting for queued events.
    std::string KxAppsFlyerGetAppsFlyerUID() const { return KxAppsFlyerManager::KxAppsFlyerGetAppsFlyerUID(); }
    // Cross-promotion reports go out as web requests of their own and bypass the event queue, so
    // their order relative to SendEvent isn't fixed.
    void TrackCrossPromoImpression(const std::string& appId, const EventParameters& parameters,
                                   KxAppsFlyerManager::TrackCallback callback = {}) {
        KxAppsFlyerManager::TrackCrossPromoImpression(appId, parameters, std::move(callback));
    }
    // Unlike for impressions, the caller can't learn whether the report succeeded.
    void TrackCrossPromoClick(const std::string& appId, const EventParameters& parameters) {
        KxAppsFlyerManager::TrackCrossPromoClick(appId, parameters);
    }

private:
    void KxAppsFlyerManager_OnAppsFlyerInit(KxAppsFlyerManager::InitializationStatus status);

    const AppsFlyerSettings appsFlyerSettings;
    // Raised with this object as the sender once the plug-in has reported its status, on the
    // plug-in's thread.
    Engine::Event<IInitializable*, InitializationStatus> onServiceInitialized;

    REFLECT(AppsFlyerAnalyticsServiceImplementor, Engine::Object)
};

}  // namespace Modules::General
