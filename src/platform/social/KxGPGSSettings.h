#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

class KxGPGSSettings final : public ScriptableSingleton<KxGPGSSettings> {
public:
    bool isGpgsEnabled = false;
    std::string appId, webClientId;

    REFLECT(KxGPGSSettings, Engine::Asset, isGpgsEnabled, appId, webClientId)
};

}  // namespace Modules::General
