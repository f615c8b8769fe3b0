/*
 * Asks Android whether a game is installed and obtains the advertising id. The id is cached after
 * the first successful request, while consent is checked anew for each answer, so a changed
 * consent takes effect without another request.
 */
#include "ads/crosspromo/CrossPromoUtils.h"

#include "engine/base/Statics.h"
#include "platform/bridge/AndroidJavaClass.h"
#include "platform/bridge/ThreadDispatcher.h"
#include "platform/device/DeviceIdentity.h"
#include "platform/privacy/KxPrivacyManager.h"

namespace CrossPromo {

using namespace Modules::General;

static std::string& CachedIdentifier() {
    static auto* identifier = new std::string();
    return *identifier;
}
static const Engine::Statics::Reset reset{[] { CachedIdentifier().clear(); }};

bool CrossPromoUtils::IsApplicationInstalled(const std::string& identifier) {
    if (identifier.empty()) throw Engine::ArgumentNullError("identifier");
    // Java can be called only from a thread attached to its virtual machine, hence the wrapper.
    return ThreadDispatcher::CheckThreadAttach([&] {
        return AndroidJavaClass("com.corvanta.crosspromo.CrossPromoUtils").CallStatic<bool>("isApplicationInstalled", {identifier});
    });
}

/// The identifier that callers receive, which depends on the player's consent.
static std::optional<std::string> PermittedIdentifier() {
    // Tested before consent, so a phone without an id gives nullopt even if the player has
    // refused.
    if (CachedIdentifier().empty()) return std::nullopt;
    return KxPrivacyManager::IsUserConsentAvailable() ? CachedIdentifier() : "";
}

void CrossPromoUtils::RequestAdvertisingIdentifier(Engine::Delegate<void(const std::optional<std::string>&)> callback) {
    // With a cached id the callback runs before this method returns, otherwise when the device
    // answers. An empty answer doesn't count as cached, so the next call asks again.
    if (!CachedIdentifier().empty()) return callback(PermittedIdentifier());
    DeviceIdentity::RequestAdvertisingIdentifier([callback](const std::string& identifier, bool, const std::string&) {
        CachedIdentifier() = identifier;
        callback(PermittedIdentifier());
    });
}

void CrossPromoUtils::WithAdvertisingIdentifier(Engine::Delegate<void(const std::string&)> callback) {
    RequestAdvertisingIdentifier([callback](const std::optional<std::string>& identifier) {
        // A refused consent still calls back, with an empty string.
        if (identifier) callback(*identifier);
    });
}

}  // namespace CrossPromo
