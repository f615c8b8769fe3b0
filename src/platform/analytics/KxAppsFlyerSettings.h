/*
 * Holds the keys with which the attribution service starts. KxAppsFlyerSettings is the shared
 * asset that stores them; GetAppsFlyerSettings copies them into an AppsFlyerSettings, which
 * callers can keep and pass to KxAppsFlyerManager::Initialize.
 */
#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// Start parameters of the attribution service.
struct AppsFlyerSettings {
    AppsFlyerSettings() = default;
    /// By default, debug logging follows the game's own.
    AppsFlyerSettings(std::string applicationIdentifier, std::string developerKey, std::optional<bool> isDebugEnabled = {})
        : ApplicationIdentifier(std::move(applicationIdentifier)),
          DeveloperKey(std::move(developerKey)),
          IsDebugEnabled(isDebugEnabled.value_or(CustomDebug::Enable())) {}

    std::string ApplicationIdentifier;
    std::string DeveloperKey;
    // Stays false with the default constructor; only the other one consults CustomDebug.
    bool IsDebugEnabled = false;
};

class KxAppsFlyerSettings final : public ScriptableSingleton<KxAppsFlyerSettings> {
public:
    static const std::string& AppID() { return Instance().appID; }
    static const std::string& DevKey() { return Instance().devKey; }
    // An empty debug value follows the game's own setting, while true or false overrides it.
    static AppsFlyerSettings GetAppsFlyerSettings(std::optional<bool> debug = {}) { return {AppID(), DevKey(), debug}; }

private:
    std::string appID, devKey;
    REFLECT(KxAppsFlyerSettings, Engine::Asset, appID, devKey)
};

}  // namespace Modules::General
