#pragma once
#include "framework/abstraction/Analytics.h"
#include "platform/analytics/KxAppsFlyerSettings.h"

namespace Modules::General {

/// Event names defined by the attribution service.
namespace KxAppsFlyerEvents {
constexpr const char *LevelAchieved = "af_level_achieved", *Level = "af_level", *Score = "af_score", *ContentId = "af_content_id",
                     *Revenue = "af_revenue", *Param1 = "af_param_1", *Param2 = "af_param_2", *Param3 = "af_param_3",
                     *Param4 = "af_param_4", *Param5 = "af_param_5", *Param6 = "af_param_6", *Param7 = "af_param_7", *Param8 = "af_param_8",
                     *Param9 = "af_param_9", *Param10 = "af_param_10";
}

/// The phone's attribution service: records events, and knows through which ad campaign the player found the game.
class KxAppsFlyerManager {
public:
    enum class InitializationStatus { None, Success, Failed, Warning };
    static constexpr const char* DefaultCampaignName = "DadavezOruru";

    // Both are raised on the plug-in's thread.
    static Engine::Event<InitializationStatus>& OnAppsFlyerInit();
    static Engine::Event<>& OnConversionDataReceived();

    /// Must be called before Initialize.
    static void SetUserConsent(bool isConsentAvailable);
    static bool IsInitializationStarted();
    /// Later calls are ignored.
    static void Initialize(const AppsFlyerSettings& settings = KxAppsFlyerSettings::GetAppsFlyerSettings());
    static void LogRichEvent(const std::string& eventName, const EventParameters& parameters);
    static void LogEvent(const std::string& eventName, const std::string& value);
    static std::string KxAppsFlyerGetAppsFlyerUID();
    static std::string GetCampaignName();
    static void SetCustomerUserId(const std::string& id);

    /// Reports that an ad for another of our games was shown or clicked.
    using TrackCallback = Engine::Delegate<void(bool success)>;
    static void TrackCrossPromoImpression(const std::string& appId, const EventParameters& parameters, TrackCallback callback = {});
    static void TrackCrossPromoClick(const std::string& appId, const EventParameters& parameters, TrackCallback callback = {});
};
REFLECT_ENUM(KxAppsFlyerManager::InitializationStatus, None, Success, Failed, Warning)

}  // namespace Modules::General
