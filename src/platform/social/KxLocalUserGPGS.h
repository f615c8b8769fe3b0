#pragma once
#include "engine/base/Delegate.h"
#include "platform/social/KxUserProfileGPGS.h"

namespace Modules::General {

/// The player signed in on this phone. Answers arrive on the plug-in's thread.
class KxLocalUserGPGS final : public KxUserProfileGPGS {
public:
    static KxLocalUserGPGS& Instance();

    bool authenticated() const;
    bool underage() const;
    /// Signs in; if it answers true, name and id are known.
    void Authenticate(Engine::Delegate<void(bool)> callback);
};

}  // namespace Modules::General
