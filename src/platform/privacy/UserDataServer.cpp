/*
 * Asks the consent server about players and posts their choices to it, in coroutines that each
 * make one HTTP call. A new client is built for each call from the address, app id and secret key
 * in KxPrivacySettings, and the header's records are serialized to JSON for the body of a POST.
 * Any status but Ok ends in nullopt or false. Nothing is stored or repeated here, so trying again
 * is up to the caller.
 */
#include "platform/privacy/UserDataServer.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "framework/json/Json.h"
#include "platform/device/DeviceIdentity.h"
#include "platform/device/HashUtilities.h"
#include "platform/http/HttpClient.h"
#include "platform/privacy/KxPrivacySettings.h"

namespace Modules::General {

using namespace Engine;
using namespace Http;

static MotorHttpClient GetDefaultHttpClient() {
    MotorHttpClient client(KxPrivacySettings::ServerUri());
    client.SetBasicAuthorizationToken(HashUtilities::ToBase64(KxPrivacySettings::AppId() + ":" + KxPrivacySettings::SecretKey()));
    return client;
}

// The braces fill AcceptMessage in declaration order, so the device's identifier becomes idfv and
// the consent becomes targeting. Reordering the strings in the struct would still compile, but
// send them under the wrong names.
static std::shared_ptr<HttpPostRequest> PostAgreement(const std::string& idfa, bool isConsentAvailable) {
    const AcceptMessage message{KxPrivacySettings::AppId(), idfa, DeviceIdentity::UniqueIdentifier(), "ANDROID", isConsentAvailable};
    return GetDefaultHttpClient().Post("/user", Quillon::JsonConvert::SerializeObject(message));
}
static std::shared_ptr<HttpPostRequest> PostIdfa(const std::string& idfa, const std::string& userId) {
    const AddIDFAMessage message{KxPrivacySettings::AppId(), idfa, userId};
    return GetDefaultHttpClient().Post("/user/idfa", Quillon::JsonConvert::SerializeObject(message));
}

std::optional<CheckUserStateResponseMessage> CheckUserStateResponseMessage::Parse(const std::string& text) {
    // With exceptions turned off, malformed text gives a discarded value. That is not an object,
    // so HTML and an empty body fail the same check as a JSON array.
    const Json json = Json::parse(text, nullptr, false);
    if (!json.is_object()) return std::nullopt;
    const auto status = json.find("userStatus"), targeting = json.find("targeting");
    // IsDeleted() is true for any status but "ACTIVE", so a missing or empty one must be rejected
    // here, or a garbled reply would look like a deleted player.
    if (status == json.end() || !status->is_string() || status->get<std::string>().empty()) return std::nullopt;
    CheckUserStateResponseMessage message{*status, {}};
    // Stays nullopt if the field is missing or null, which lets the caller tell "no answer" from a
    // refusal.
    if (targeting != json.end() && targeting->is_boolean()) message.targeting = targeting->get<bool>();
    return message;
}

bool UserDataServer::IsConfigured() { return !KxPrivacySettings::ServerUri().empty(); }

Task<std::optional<CheckUserStateResponseMessage>> UserDataServer::CheckUserState(std::string userId) {
    // Encoded so that a slash or question mark in the id can't change the path.
    const auto request = GetDefaultHttpClient().Get("/user/" + EncodeUrl(userId));
    request->SetHeader("Content-Type", "application/json");
    const HttpGetResponse response = co_await request->SendAsync();
    if (response.ResponseCode != HttpResponseCode::Ok) co_return std::nullopt;
    co_return CheckUserStateResponseMessage::Parse(response.Body);
}

Task<std::optional<AcceptResponseMessage>> UserDataServer::SendAgreement(std::string idfa, bool isConsentAvailable) {
    const auto request = PostAgreement(idfa, isConsentAvailable);
    const HttpPostResponse response = co_await request->SendAsync();
    if (response.ResponseCode != HttpResponseCode::Ok) co_return std::nullopt;
    try {
        co_return Quillon::JsonConvert::DeserializeObject<AcceptResponseMessage>(response.Body);
    } catch (const Error&) {
        co_return std::nullopt;  // treated like a missing response, so that the caller tries again
    }
}

Task<bool> UserDataServer::SendUserIdfa(std::string idfa, std::string userId) {
    const auto request = PostIdfa(idfa, userId);
    const HttpPostResponse response = co_await request->SendAsync();
    co_return response.ResponseCode == HttpResponseCode::Ok;
}

Task<std::optional<std::string>> UserDataServer::RequestTermsToken(std::string userId) {
    const auto request = GetDefaultHttpClient().Get("/user/token/" + EncodeUrl(userId));
    const HttpGetResponse response = co_await request->SendAsync();
    if (response.ResponseCode != HttpResponseCode::Ok) co_return std::nullopt;
    co_return std::string(Trim(response.Body));
}

}  // namespace Modules::General
