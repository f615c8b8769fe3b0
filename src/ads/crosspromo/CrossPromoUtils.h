#pragma once
#include <optional>

#include "engine/base/Delegate.h"

namespace CrossPromo {

class CrossPromoUtils {
public:
    /// Whether the phone has a game already, by its package. An empty one is an error.
    static bool IsApplicationInstalled(const std::string& identifier);

    /// The number under which the phone is known to advertisers. Asked for once a run; none when the phone has none,
    /// and an empty one for players who refused to be known.
    static void RequestAdvertisingIdentifier(Engine::Delegate<void(const std::optional<std::string>&)> answer);
    /// The same; nobody is called when there is none.
    static void WithAdvertisingIdentifier(Engine::Delegate<void(const std::string&)> work);
};

}  // namespace CrossPromo
