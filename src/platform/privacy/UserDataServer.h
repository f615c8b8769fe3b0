#pragma once
#include "engine/base/Reflect.h"
#include "engine/base/Task.h"

namespace Modules::General {

// The messages as they go over the wire.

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

/// What the server thinks of a player. Only what it really said counts.
struct CheckUserStateResponseMessage {
    std::string userStatus;  // "ACTIVE", or the data were deleted
    std::optional<bool> targeting;

    bool IsDeleted() const { return userStatus != "ACTIVE"; }
    /// None for anything but an answer of that server: the page of a network that wants a login is none.
    static std::optional<CheckUserStateResponseMessage> Parse(const std::string& text);
};

/// Keeps a record of the players who were asked for their consent. None and false mean that there was no answer.
class UserDataServer {
public:
    static bool IsThere();
    static Engine::Task<std::optional<CheckUserStateResponseMessage>> CheckUserState(std::string userId);
    static Engine::Task<std::optional<AcceptResponseMessage>> SendAgreement(std::string idfa, bool isConsentAvailable);
    static Engine::Task<bool> SendUserIdfa(std::string idfa, std::string userId);
    /// A key that lets the terms page speak of this player.
    static Engine::Task<std::optional<std::string>> RequestTermsToken(std::string userId);
};

}  // namespace Modules::General
