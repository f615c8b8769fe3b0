#pragma once
#include <string>
#include <vector>

namespace Modules::General {

/// A class that needs to know the player's consent, registered under its name in the privacy settings:
///
///     static const ConsentReceiver receiver{"KxAppsFlyerManager", &KxAppsFlyerManager::SetUserConsent};
struct ConsentReceiver {
    ConsentReceiver(std::string name, void (*setUserConsent)(bool));

    /// Notifies the listed receivers in order. Unknown names are skipped.
    static void SetUserConsent(const std::vector<std::string>& names, bool isConsentAvailable);
};

}  // namespace Modules::General
