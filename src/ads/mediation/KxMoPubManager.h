#pragma once
#include "ads/mediation/KxMoPubSettings.h"
#include "engine/base/Event.h"

namespace Modules::Advertising {

enum class MoPubConsentStatus { StatusUnknown, StatusDenied, StatusDoNotTrack, StatusPotentialWhitelist, StatusConsented };
REFLECT_ENUM(MoPubConsentStatus, StatusUnknown, StatusDenied, StatusDoNotTrack, StatusPotentialWhitelist, StatusConsented)

/// The phone's ad mediation, which combines many networks. All events are raised on the main thread.
class KxMoPubManager {
public:
    using Text = const std::string&;

    static Engine::Event<>& OnUserConsentWindowShowed();
    static Engine::Event<bool /*isConsentAvailable*/, AdActionResultType, Text /*error*/>& OnUserConsentStatusChange();
    static Engine::Event<AdModule, Text /*json*/, Text /*unitId*/, float /*revenue*/>& OnImpressionDataReceive();
    static Engine::Event<AdModule, Text /*unitId*/>& OnAdRequested();
    static Engine::Event<AdModule, int /*delay*/, AdActionResultType, Text /*error*/, Text /*unitId*/>& OnAdRespond();
    static Engine::Event<AdModule, AdActionResultType, int /*delay*/, Text /*error*/, Text /*unitId*/>& OnMoPubAdShow();
    static Engine::Event<AdModule, AdActionResultType, Text /*error*/, Text /*unitId*/>& OnMoPubAdHide();
    static Engine::Event<AdModule, Text /*unitId*/>& OnMoPubAdClick();
    static Engine::Event<AdModule, int /*delay*/, Text /*unitId*/>& OnMoPubAdExpire();

    /// Must be called before Initialize, unless the settings enable the mediation's own consent dialog.
    static void SetUserConsent(bool value);
    static void Initialize(const MoPubSettings& settings);
    /// With the settings file.
    static void Initialize() { Initialize(KxMoPubSettings::GetMoPubSettings()); }
    /// With the settings file and ids from remote configuration.
    static void InitializeWithABTestData(std::shared_ptr<const MoPubAbTestKeysData> keys) {
        KxMoPubSettings::SetAbTestKeysData(std::move(keys));
        Initialize();
    }
    static MoPubConsentStatus CurrentConsentStatus();
    static std::string SDKVersion();

    static bool IsVideoAvailable();
    static bool IsInterstitialAvailable();
    static bool IsBannerAvailable();
    // Return false if no ad is available.
    static bool ShowVideo();
    static bool ShowInterstitial();
    static bool ShowBanner();
    static void HideBanner();
};

}  // namespace Modules::Advertising
