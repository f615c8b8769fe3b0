#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace CrossPromo {

namespace ApiClient {
class IApiClient;
}

class ICrossPromoSettings {
public:
    virtual ~ICrossPromoSettings() = default;
    virtual std::shared_ptr<ApiClient::IApiClient> CreateApiClient() = 0;
};

/// Our credentials for the promotion server. The secret key is read from the environment:
/// MIROVANE_CROSSPROMO_SECRET_KEY.
class CrossPromoSettings final : public Modules::General::ScriptableSingleton<CrossPromoSettings>, public ICrossPromoSettings {
public:
    /// Empty if there is no server; then there are no promotions.
    static std::string Endpoint();
    std::string SecretKey() const;
    /// Throws if the address, id or key is missing.
    std::shared_ptr<ApiClient::IApiClient> CreateApiClient() override;

    std::string version;  // sent with each impression and click of a promotion
    bool isDebug = false;
    std::string appId;

    REFLECT(CrossPromoSettings, Engine::Asset, version, isDebug, appId)
};

/// The promotions' log, if enabled in the settings.
class CrossPromoDebug {
public:
    struct Tags {
        static constexpr const char *ApiClient = "[ApiClient - V2]", *ContentProvider = "[ContentProvider]", *CrossPromo = "[CrossPromo]",
                                    *Interstitial = "[Interstitial]", *VideoPlayer = "[VideoPlayer]",
                                    *CrossPromoService = "[CrossPromoService]", *AdSource = "[Ad Source]", *WebView = "[Web View]";
    };
    static void Log(std::string_view message) { Log("", message); }
    static void Log(std::string_view tag, std::string_view message);
    /// Logs the exception being handled.
    static void LogCurrentException();
};

}  // namespace CrossPromo
