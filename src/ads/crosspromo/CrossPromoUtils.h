#pragma once
#include <optional>

#include "engine/base/Delegate.h"

namespace CrossPromo {

class CrossPromoUtils {
public:
    /// Whether a game is installed, by package name. Throws for an empty name.
    static bool IsApplicationInstalled(const std::string& identifier);

    /// Passes the phone's advertising id to the callback: nullopt if the phone has none, empty if the player refused consent.
    static void RequestAdvertisingIdentifier(Engine::Delegate<void(const std::optional<std::string>&)> callback);
    /// Like RequestAdvertisingIdentifier, but doesn't call back if there is none.
    static void WithAdvertisingIdentifier(Engine::Delegate<void(const std::string&)> callback);
};

}  // namespace CrossPromo
