#include "ads/crosspromo/CrossPromoUtils.h"

#include "engine/base/Statics.h"
#include "platform/bridge/AndroidJavaClass.h"
#include "platform/bridge/ThreadDispatcher.h"
#include "platform/device/DeviceIdentity.h"
#include "platform/privacy/KxPrivacyManager.h"

namespace CrossPromo {

using namespace Modules::General;

static std::string& KnownIdentifier() {
    static auto* identifier = new std::string();
    return *identifier;
}
static const Engine::Statics::Reset reset{[] { KnownIdentifier().clear(); }};

bool CrossPromoUtils::IsApplicationInstalled(const std::string& identifier) {
    if (identifier.empty()) throw Engine::ArgumentNullError("identifier");
    return ThreadDispatcher::CheckThreadAttach([&] {
        return AndroidJavaClass("com.corvanta.crosspromo.CrossPromoUtils").CallStatic<bool>("isApplicationInstalled", {identifier});
    });
}

static std::optional<std::string> PermittedIdentifier() {
    if (KnownIdentifier().empty()) return std::nullopt;
    return KxPrivacyManager::IsUserConsentAvailable() ? KnownIdentifier() : "";
}

void CrossPromoUtils::RequestAdvertisingIdentifier(Engine::Delegate<void(const std::optional<std::string>&)> answer) {
    if (!KnownIdentifier().empty()) return answer(PermittedIdentifier());
    DeviceIdentity::RequestAdvertisingIdentifier([answer](const std::string& identifier, bool, const std::string&) {
        KnownIdentifier() = identifier;
        answer(PermittedIdentifier());
    });
}

void CrossPromoUtils::WithAdvertisingIdentifier(Engine::Delegate<void(const std::string&)> work) {
    RequestAdvertisingIdentifier([work](const std::optional<std::string>& identifier) {
        if (identifier) work(*identifier);
    });
}

}  // namespace CrossPromo
