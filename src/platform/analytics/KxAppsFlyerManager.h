#pragma once
#include "framework/abstraction/Analytics.h"
#include "platform/analytics/KxAppsFlyerSettings.h"

namespace Modules::General {

/// Names that the attribution service knows.
namespace KxAppsFlyerEvents {
constexpr const char *LevelAchieved = "af_level_achieved", *Level = "af_level", *Score = "af_score", *ContentId = "af_content_id",
                     *Revenue = "af_revenue", *Param1 = "af_param_1";
}

/// The attribution service of the phone: it keeps the events, and knows through which campaign the game was found.
class KxAppsFlyerManager {
public:
    enum class InitializationStatus { None, Success, Failed, Warning };
    static constexpr const char* DefaultCampaignName = "DadavezOruru";

    // Both are raised on the plug-in's thread.
    static Engine::Event<InitializationStatus>& OnAppsFlyerInit();
    static Engine::Event<>& OnConversionDataReceived();

    /// Must have been called before the start.
    static void SetUserConsent(bool isConsentAvailable);
    /// The first call counts.
    static void Initialize(const AppsFlyerSettings& settings = KxAppsFlyerSettings::GetAppsFlyerSettings());
    static void LogRichEvent(const std::string& eventName, const EventParameters& parameters);
    static void LogEvent(const std::string& eventName, const std::string& value);
    static std::string KxAppsFlyerGetAppsFlyerUID();
    static std::string GetCampaignName();
    static void SetCustomerUserId(const std::string& id);

    /// Counts an advertisement of another game of ours; the callback hears whether that worked.
    using TrackCallback = Engine::Delegate<void(bool success)>;
    static void TrackCrossPromoImpression(const std::string& appId, const EventParameters& parameters, TrackCallback callback = {});
    static void TrackCrossPromoClick(const std::string& appId, const EventParameters& parameters, TrackCallback callback = {});
};
REFLECT_ENUM(KxAppsFlyerManager::InitializationStatus, None, Success, Failed, Warning)

}  // namespace Modules::General
