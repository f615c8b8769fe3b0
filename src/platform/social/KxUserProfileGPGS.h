/*
 * Holds a player's id and name, copied from a native record. The other properties have fixed
 * answers: no picture, not a friend, and online.
 */
#pragma once
#include "engine/base/Object.h"
#include "platform/social/KxNativeRecords.h"

namespace Engine {
class Texture;
}

namespace Modules::General {

enum class UserState { Online, OnlineAndAway, OnlineAndBusy, Offline, Playing };

/// A player's profile.
class KxUserProfileGPGS : public Engine::Object {
public:
    KxUserProfileGPGS() = default;
    explicit KxUserProfileGPGS(const KxNativeUserProfile& nativeUserProfile) { CopyFields(nativeUserProfile); }

    const std::string& id() const { return _id; }
    const std::string& userName() const { return _userName; }
    /// Null, since the plug-in doesn't provide it.
    const Engine::Texture* image() const { return nullptr; }
    bool isFriend() const { return false; }
    UserState state() const { return UserState::Online; }

protected:
    // Overwrites both fields, so a derived class can refill the same object from a newer record or
    // for another player.
    void CopyFields(const KxNativeUserProfile& nativeUserProfile) {
        _id = nativeUserProfile.id;
        _userName = nativeUserProfile.displayName;
    }

private:
    std::string _id, _userName;
};

}  // namespace Modules::General
