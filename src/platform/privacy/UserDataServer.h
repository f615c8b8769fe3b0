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

/// What the server knows about a player.
struct CheckUserStateResponseMessage {
    std::string userStatus;  // anything but "ACTIVE" means that the player's data was deleted
    std::optional<bool> targeting;

    bool IsDeleted() const { return userStatus != "ACTIVE"; }
    /// Returns nullopt for anything but a valid response, like the login page of a public Wi-Fi.
    static std::optional<CheckUserStateResponseMessage> Parse(const std::string& text);
};

/// Client for the server that stores the players' consent. Requests return nullopt or false if there was no valid response.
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
