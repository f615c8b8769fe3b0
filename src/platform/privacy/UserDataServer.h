#pragma once
#include "engine/base/Reflect.h"
#include "engine/base/Task.h"

namespace Modules::General {

// Messages in the server's format.

struct AcceptMessage {
    std::string appId, idfa, idfv, osType;
    bool targeting = false;
    REFLECT_RECORD(AcceptMessage, appId, idfa, idfv, osType, targeting)
};
struct AcceptResponseMessage {
    std::string appId, id, idfv, status;
    bool targeting = false;
    REFLECT_RECORD(AcceptResponseMessage, appId, id, idfv, status, targeting)
};
struct AddIDFAMessage {
    std::string appId, idfa, userId;
    REFLECT_RECORD(AddIDFAMessage, appId, idfa, userId)
};

/// What the server knows about a player. Only fields that it really sent are set.
struct CheckUserStateResponseMessage {
    std::string userStatus;  // "ACTIVE", or the data were deleted
    std::optional<bool> targeting;

    bool IsDeleted() const { return userStatus != "ACTIVE"; }
    /// nullopt unless the text is a valid response; a Wi-Fi login page, for example, isn't.
    static std::optional<CheckUserStateResponseMessage> Parse(const std::string& text);
};

/// Keeps a record of the players who were asked for consent. Null and false mean that there was no valid response.
class UserDataServer {
public:
    static bool IsConfigured();
    static Engine::Task<std::optional<CheckUserStateResponseMessage>> CheckUserState(std::string userId);
    static Engine::Task<std::optional<AcceptResponseMessage>> SendAgreement(std::string idfa, bool isConsentAvailable);
    static Engine::Task<bool> SendUserIdfa(std::string idfa, std::string userId);
    /// A token that identifies this player to the terms page.
    static Engine::Task<std::optional<std::string>> RequestTermsToken(std::string userId);
};

}  // namespace Modules::General
