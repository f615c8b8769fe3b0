#pragma once
#include <string>
#include <vector>

namespace Modules::General {

/// A class that needs to know whether the player has consented. The privacy settings list these classes by name.
///
///     static const ConsentReceiver receiver{"KxAppsFlyerManager", &KxAppsFlyerManager::SetUserConsent};
struct ConsentReceiver {
    ConsentReceiver(std::string name, void (*setUserConsent)(bool));

    /// Notifies the listed receivers in order. Unknown names are skipped.
    static void SetUserConsent(const std::vector<std::string>& names, bool isConsentAvailable);
};

}  // namespace Modules::General
