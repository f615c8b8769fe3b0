/*
 * Supplies the privacy code with settings, some taken from the shared settings object and others
 * derived from the build type or the server configuration.
 */
#include "platform/privacy/KxPrivacySettings.h"

#include <regex>

#include "engine/base/Program.h"
#include "engine/net/Internet.h"
#include "platform/http/Servers.h"

namespace Modules::General {

using namespace Engine;

std::string KxPrivacySettings::AppId() {
    KxPrivacySettings& settings = Instance();
    // The format is checked until it passes once. An empty id only causes a single warning and
    // counts as verified, whereas a malformed one throws on every call, because the flag stays
    // false.
    if (settings.isAppIdVerified) return settings.appID;
    if (settings.appID.empty()) CustomDebug::LogWarning("AppId in privacy plugin settings is empty!");
    else if (!std::regex_match(settings.appID, std::regex(AppIdFormatRegex)))
        throw FormatError("AppId in privacy plugin settings has incorrect format!");
    settings.isAppIdVerified = true;
    return settings.appID;
}

std::string KxPrivacySettings::SecretKey() {
    return Http::Servers::FromEnvironment(IsDebugBuild() ? "MIROVANE_DEVELOPMENT_SECRET_KEY" : "MIROVANE_PRODUCTION_SECRET_KEY");
}
std::string KxPrivacySettings::ServerUri() { return Http::Servers::Address("/api"); }
std::string KxPrivacySettings::TermsOfUseUri() {
    // Without a configured address, the page included with the game is used.
    return Instance().termsOfUseUri.empty() ? Internet::AddressOfPage("Pages/terms.html") : Instance().termsOfUseUri;
}
bool KxPrivacySettings::IsDebugBuild() { return Program::IsDevelopmentBuild(); }

}  // namespace Modules::General
