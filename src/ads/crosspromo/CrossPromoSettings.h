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

/// Who we are at the server of promotions. The secret key comes from the environment: MIROVANE_CROSSPROMO_SECRET_KEY.
class CrossPromoSettings final : public Modules::General::ScriptableSingleton<CrossPromoSettings>, public ICrossPromoSettings {
public:
    /// Empty when there is no server; then there are no promotions.
    static std::string Endpoint();
    std::string SecretKey() const;
    /// An error without an address, an id or a key.
    std::shared_ptr<ApiClient::IApiClient> CreateApiClient() override;

    std::string version;  // goes with everything that is counted
    bool isDebug = false;
    std::string appId;

    REFLECT(CrossPromoSettings, Engine::Asset, version, isDebug, appId)
};

/// The log of the promotions, when the settings want one.
class CrossPromoDebug {
public:
    struct Tags {
        static constexpr const char *ApiClient = "[ApiClient - V2]", *ContentProvider = "[ContentProvider]", *CrossPromo = "[CrossPromo]",
                                    *Interstitial = "[Interstitial]", *VideoPlayer = "[VideoPlayer]",
                                    *CrossPromoService = "[CrossPromoService]", *AdSource = "[Ad Source]", *WebView = "[Web View]";
    };
    static void Log(std::string_view message) { Log("", message); }
    static void Log(std::string_view tag, std::string_view message);
    /// Logs the error that is being handled.
    static void LogCaught();
};

}  // namespace CrossPromo
