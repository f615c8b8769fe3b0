/*
 * Reads the promotion server's address and key, builds the API client from them and writes the
 * promotions' log.
 */
#include "ads/crosspromo/CrossPromoSettings.h"

#include "ads/crosspromo/ApiClient.h"
#include "ads/crosspromo/CrossPromoTypes.h"
#include "platform/http/Servers.h"

namespace CrossPromo {

using namespace Modules::General;

std::string CrossPromoSettings::Endpoint() { return Http::Servers::Address("/api"); }
std::string CrossPromoSettings::SecretKey() const { return Http::Servers::FromEnvironment("MIROVANE_CROSSPROMO_SECRET_KEY"); }

// Returns its own argument, so the result for a temporary such as Endpoint() must be copied in the
// same expression, as CreateApiClient does.
static const std::string& Required(const std::string& text, const char* name) {
    if (text.empty()) throw Engine::NullReferenceError(std::string(name) + " is null or empty.");
    return text;
}

std::shared_ptr<ApiClient::IApiClient> CrossPromoSettings::CreateApiClient() {
    // Not as arguments: their order is undefined, so another missing one could be reported first.
    const std::string endpoint = Required(Endpoint(), "Endpoint"), id = Required(appId, "AppId"), key = Required(SecretKey(), "SecretKey");
    return std::make_shared<ApiClient::V2::ApiClient>(endpoint, id, key);
}

void CrossPromoDebug::Log(std::string_view tag, std::string_view message) {
    // Both the general debug switch and isDebug must be on. A tag gives "[CrossPromo][WebView-tag]
    // :: text" in form, an empty one "[CrossPromo] :: text".
    if (CustomDebug::Enable() && CrossPromoSettings::Instance().isDebug)
        CustomDebug::LogFormat("{}{} :: {}", Tags::CrossPromo, tag, message);
}

void CrossPromoDebug::LogCurrentException() {
    try {
        // Throws the current exception again to get at its text. Outside a catch block there is
        // none, and this would end the program.
        throw;
    } catch (const std::exception& error) {
        Log(error.what());
    }
}

std::string AdImpressionResult::ToString() const {
    return fmt::format("Status = '{}', Placement = {}, Watched = {}, Clicked = {}", Engine::EnumName(Status), Placement,
                       IsWatched ? "True" : "False", IsClicked ? "True" : "False");
}

}  // namespace CrossPromo
