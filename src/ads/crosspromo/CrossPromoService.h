/*
 * Declares the single entry point to the promotions, used by the advertising adapter, the in-game
 * windows and the ad sources. Initialize must come first: it fills the pointers and the directors
 * on which the other methods rely. The sources call the Raise methods, and listeners get the
 * events later, on the engine's thread.
 */
#pragma once
#include "ads/crosspromo/AdSourceDirector.h"
#include "ads/crosspromo/CrossPromoAbTestData.h"
#include "ads/crosspromo/CrossPromoSettings.h"

namespace CrossPromo {

using Modules::General::IAdvertisingNecessaryInfo;
using Modules::General::ICrossPromoTracker;

/// Promotions for our other games: requests them from the server, keeps their videos ready and reports impressions.
class CrossPromoService final : public Engine::Object {
public:
    static CrossPromoService& Instance();
    static std::filesystem::path GetCachePath();

    // Raised in one of the next frames.
    Engine::Event<AdType> AdAvailable, AdStarted;
    Engine::Event<AdType, const AdImpressionResult&> AdClosed;

    /// Later calls are ignored.
    void Initialize(ICrossPromoSettings& settings, std::shared_ptr<IAdvertisingNecessaryInfo> gameData,
                    std::shared_ptr<ICrossPromoAbTestData> abTestData, std::shared_ptr<ICrossPromoTracker> tracker);
    // True as soon as the API client exists, even if the server isn't connected yet.
    bool IsInitialized() const { return apiClient != nullptr; }
    // This and the next two getters dereference pointers that Initialize sets, so check
    // IsInitialized first.
    IAdvertisingNecessaryInfo& GameData() const { return *gameData; }
    const ICrossPromoAbTestData& AbTestData() const { return *abTestData; }
    ICrossPromoTracker& Tracker() const { return *tracker; }

    bool IsAdAvailable(AdType adType) const;
    void ShowAd(AdType adType, const std::string& placement, const ImpressionCallback& callback = {});
    // The type's name serves as the placement, for example "Interstitial".
    void ShowAd(AdType adType, const ImpressionCallback& callback = {}) { ShowAd(adType, Engine::EnumName(adType), callback); }
    /// Null before initialisation.
    IAdSource* GetAdSource(AdType adType) const;

    CrossPromo::ConnectionStatus ConnectionStatus() const;
    void Connect();
    void Disconnect();
    /// Requests new promotions once.
    Engine::Task<> ReloadWaterfall();

    // Called by the sources.
    void RaiseAdAvailableEvent(AdType adType);
    void RaiseAdStartedEvent(AdType adType);
    void RaiseAdClosedEvent(AdType adType, const AdImpressionResult& result);

private:
    void OnAdSourcesConfigurationReceived(const AdSourcesConfiguration& configuration);
    void OnDisconnecting(ApiClient::IApiClient*);
    void Tracker_OnConversionDataReceived();

    // One for each ad type, added in Initialize; GetAdSource searches them by type.
    std::vector<std::unique_ptr<AdSourceDirector>> adSourceDirectors;
    // Null until Initialize gets that far; Connect and Disconnect then do nothing.
    std::shared_ptr<ApiClient::IApiClient> apiClient;
    std::unique_ptr<ContentProvider> contentProvider;
    // Renewed by Initialize and cancelled on disconnecting, which ends a pending ReloadWaterfall.
    Engine::CancellationSource cancellation;
    std::shared_ptr<IAdvertisingNecessaryInfo> gameData;
    std::shared_ptr<ICrossPromoAbTestData> abTestData;
    std::shared_ptr<ICrossPromoTracker> tracker;
};

}  // namespace CrossPromo
