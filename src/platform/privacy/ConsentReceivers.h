#pragma once
#include <string>
#include <vector>

namespace Modules::General {

/// A bridge that must know whether the player agreed, under the name by which the privacy settings list it:
///
///     static const ConsentReceiver receiver{"KxAppsFlyerManager", &KxAppsFlyerManager::SetUserConsent};
struct ConsentReceiver {
    ConsentReceiver(std::string name, void (*setUserConsent)(bool));

    /// Tells those on the list, in its order. Names without a class are skipped.
    static void SetUserConsent(const std::vector<std::string>& names, bool isConsentAvailable);
};

}  // namespace Modules::General
