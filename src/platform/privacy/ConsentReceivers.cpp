/*
 * Maps names to functions in one shared table, which constructing a ConsentReceiver fills and
 * SetUserConsent reads.
 */
#include "platform/privacy/ConsentReceivers.h"

#include "engine/base/OrderedMap.h"

namespace Modules::General {

static Engine::OrderedMap<std::string, void (*)(bool)>& Receivers() {
    // Created on first use, because static receivers in other files may be constructed before this
    // file's statics.
    static auto* receivers = new Engine::OrderedMap<std::string, void (*)(bool)>();
    return *receivers;
}

// Registering a name again replaces its function.
ConsentReceiver::ConsentReceiver(std::string name, void (*setUserConsent)(bool)) { Receivers()[name] = setUserConsent; }

void ConsentReceiver::SetUserConsent(const std::vector<std::string>& names, bool isConsentAvailable) {
    for (const std::string& name : names)
        if (const auto* receiver = Receivers().Find(name)) (*receiver)(isConsentAvailable);
}

}  // namespace Modules::General
