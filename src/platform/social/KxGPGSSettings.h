/*
 * Gives static access to one shared settings asset. With the defaults, the feature is off and both
 * ids are empty until the asset provides other values.
 */
#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

class KxGPGSSettings final : public ScriptableSingleton<KxGPGSSettings> {
public:
    static bool IsGpgsEnabled() { return Instance().isGpgsEnabled; }
    static const std::string& AppId() { return Instance().appId; }
    static const std::string& WebClientId() { return Instance().webClientId; }

    bool isGpgsEnabled = false;
    std::string appId, webClientId;

    REFLECT(KxGPGSSettings, Engine::Asset, isGpgsEnabled, appId, webClientId)
};

}  // namespace Modules::General
