#pragma once
#include "engine/base/Delegate.h"

namespace CrossPromo {

class CrossPromoUtils {
public:
    /// Whether the phone has a game already, by its package. An empty one is an error.
    static bool IsApplicationInstalled(const std::string& identifier);

    /// The number under which the phone is known to advertisers. Asked for once a run; nobody is called when the
    /// player does not want to be known.
    static void WithAdvertisingIdentifier(Engine::Delegate<void(const std::string&)> work);
    /// The same, empty when there is none.
    static void RequestAdvertisingIdentifier(Engine::Delegate<void(const std::string&)> answer);
};

}  // namespace CrossPromo
