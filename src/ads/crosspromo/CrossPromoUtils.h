#pragma once
#include <optional>

#include "engine/base/Delegate.h"

namespace CrossPromo {

class CrossPromoUtils {
public:
    /// Whether a game is installed, by package name. Throws for an empty name.
    static bool IsApplicationInstalled(const std::string& identifier);

    /// The phone's advertising id, requested once per run. nullopt if the phone has none, empty if the player
    /// refused tracking.
    static void RequestAdvertisingIdentifier(Engine::Delegate<void(const std::optional<std::string>&)> answer);
    /// Like RequestAdvertisingIdentifier, but doesn't call back if there is none.
    static void WithAdvertisingIdentifier(Engine::Delegate<void(const std::string&)> work);
};

}  // namespace CrossPromo
