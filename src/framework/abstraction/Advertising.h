#pragma once
#include "framework/abstraction/AbTest.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {

class IEventAds;  // one kind of ad of one network

inline namespace Abstraction {

/// What advertising needs to know about the player.
class IAdvertisingNecessaryInfo {
public:
    virtual ~IAdvertisingNecessaryInfo() = default;
    virtual bool IsPersonalDataDeleted() = 0;
    virtual Engine::Event<>& OnPersonalDataDeletingDetect() = 0;
    virtual int CurrentPlayerLevel() = 0;
    virtual Engine::Event<int>& OnPlayerLevelUpdate() = 0;
};

/// An ad network with its kinds of ads.
class IAdvertisingService : public IInitializable {
public:
    virtual bool IsSupportedByCurrentPlatform() = 0;
    virtual std::string ServiceName() = 0;
    virtual const std::vector<std::shared_ptr<IEventAds>>& SupportedAdsModules() = 0;
};

using AdCallback = Engine::Delegate<void(AdActionResultType)>;

/// Shows ads by kind and placement, if their rules allow it.
class IAdvertisingManager : public IInitializationResultNotifier {
public:
    virtual Engine::Event<AdModule, AdActionResultType>& OnAdRespond() = 0;
    virtual Engine::Event<AdModule, AdActionResultType>& OnAdShow() = 0;
    virtual Engine::Event<AdModule, AdActionResultType>& OnAdHide() = 0;
    virtual Engine::Event<AdModule>& OnAdClick() = 0;
    virtual void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>& adServices,
                            std::shared_ptr<IAdvertisingNecessaryInfo> advertisingInfo,
                            const std::vector<std::shared_ptr<IAdvertisingAbTestData>>& abTestData,
                            const std::vector<AdAvailabilityParameter>& adAvailabilityParameters = {},
                            const std::vector<AdPlacementModel>& advertisingPlacements = {}) = 0;
    /// The callback is called exactly once, whatever the outcome; for a banner also when it appears.
    virtual void TryShowAdByModule(AdModule module, const std::string& adShowingPlacement, AdCallback callback = {}) = 0;
    /// For banners. Even a hidden one reappears, as "Default", once the next one has loaded or the player's level changes;
    /// only LockAd keeps it away.
    virtual void TryHideAdByModule(AdModule module, AdCallback callback = {}) = 0;
    virtual bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& placementName) = 0;
    virtual RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement) = 0;
    virtual void UpdateInactivityTimer(float deltaTime) = 0;
    virtual void ResetInactivityTimer() = 0;
    /// A kind of ad stays blocked while at least one reason is set.
    virtual void LockAd(AdModule adModule, const std::string& reason) = 0;
    virtual void UnlockAd(AdModule adModule, const std::string& reason) = 0;
    virtual std::vector<std::shared_ptr<IAdvertisingService>> RunningServices() = 0;
    virtual bool IsFullScreenAdShowing() = 0;

    template <class T>
    std::shared_ptr<T> GetService() {
        return FindService<T>(RunningServices());
    }
};

/// The arguments of the manager's Initialize.
class IAdvertisingManagerSettings {
public:
    virtual ~IAdvertisingManagerSettings() = default;
    std::vector<std::shared_ptr<IAdvertisingService>> AdServices;
    std::shared_ptr<IAdvertisingNecessaryInfo> AdvertisingInfo;
    std::vector<std::shared_ptr<IAdvertisingAbTestData>> AbTestData;
    std::vector<AdAvailabilityParameter> AdAvailabilityParameters;
    std::vector<AdPlacementModel> AdvertisingPlacements;
};

/// An ad for another of our games.
struct ICrossPromoAdData {
    std::string AppId, AppName, StoreId, StoreUrl, DeepLink, VideoPortraitUrl, VideoLandscapeUrl, CampaignName, CampainId,
        ClickLookbackPeriod, ViewthroughLookbackPeriod, MediaSource, PortraitContentName, PromotionId, PromotionName, LandscapeContentName,
        CurrentAppId;
};

class ICrossPromoTracker {
public:
    virtual ~ICrossPromoTracker() = default;
    virtual std::string CampaignName() = 0;
    virtual void Initialize() = 0;
    virtual void TrackImpression(const ICrossPromoAdData& data, const std::string& placement, const std::string& version) = 0;
    virtual void TrackClickAndOpenStore(const ICrossPromoAdData& data, const std::string& placement, const std::string& version) = 0;
    virtual void TrackAdShow(const std::string& eventName, const std::string& status, const ICrossPromoAdData& data,
                             const std::string& isWatched = "") = 0;
    virtual Engine::Event<>& OnConversionDataReceived() = 0;
};

}  // namespace Abstraction
}  // namespace Modules::General
