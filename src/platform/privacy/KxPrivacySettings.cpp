#include "platform/privacy/KxPrivacySettings.h"

#include <algorithm>

#include "engine/base/Program.h"
#include "engine/base/Text.h"
#include "engine/net/Internet.h"
#include "platform/http/Servers.h"

namespace Modules::General {

using namespace Engine;

/// Three parts of lower-case letters and digits, starting with "com".
static bool IsAppId(const std::string& id) {
    const std::vector<std::string> parts = Split(id, '.');
    const auto isPlain = [](char c) { return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9'); };
    return parts.size() == 3 && parts[0] == "com" && std::all_of(parts.begin(), parts.end(), [&](const std::string& part) {
               return !part.empty() && std::all_of(part.begin(), part.end(), isPlain);
           });
}

std::string KxPrivacySettings::AppId() {
    KxPrivacySettings& settings = Instance();
    if (settings.isAppIdVerified) return settings.appID;
    if (settings.appID.empty()) CustomDebug::LogWarning("AppId in privacy plugin settings is empty!");
    else if (!IsAppId(settings.appID)) throw FormatError("AppId in privacy plugin settings has incorrect format!");
    settings.isAppIdVerified = true;
    return settings.appID;
}

std::string KxPrivacySettings::SecretKey() {
    return Http::Servers::FromEnvironment(IsDebugBuild() ? "MIROVANE_DEVELOPMENT_SECRET_KEY" : "MIROVANE_PRODUCTION_SECRET_KEY");
}
std::string KxPrivacySettings::ServerUri() { return Http::Servers::Address("/api"); }
std::string KxPrivacySettings::TermsOfUseUri() {
    return Instance().termsOfUseUri.empty() ? Internet::AddressOfPage("Pages/terms.html") : Instance().termsOfUseUri;
}
bool KxPrivacySettings::IsDebugBuild() { return Program::IsDevelopmentBuild(); }

}  // namespace Modules::General
