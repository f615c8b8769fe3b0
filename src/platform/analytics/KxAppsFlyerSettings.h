#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// How the attribution service is started.
struct AppsFlyerSettings {
    AppsFlyerSettings() = default;
    /// Talks to the log as the game does, unless it is said otherwise.
    AppsFlyerSettings(std::string applicationIdentifier, std::string developerKey, std::optional<bool> isDebugEnabled = {})
        : ApplicationIdentifier(std::move(applicationIdentifier)),
          DeveloperKey(std::move(developerKey)),
          IsDebugEnabled(isDebugEnabled.value_or(CustomDebug::Enable())) {}

    std::string ApplicationIdentifier;
    std::string DeveloperKey;
    bool IsDebugEnabled = false;
};

class KxAppsFlyerSettings final : public ScriptableSingleton<KxAppsFlyerSettings> {
public:
    static const std::string& AppID() { return Instance().appID; }
    static const std::string& DevKey() { return Instance().devKey; }
    static AppsFlyerSettings GetAppsFlyerSettings(std::optional<bool> debug = {}) { return {AppID(), DevKey(), debug}; }

private:
    std::string appID, devKey;
    REFLECT(KxAppsFlyerSettings, Engine::Asset, appID, devKey)
};

}  // namespace Modules::General
