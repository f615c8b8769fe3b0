#pragma once
#include "engine/base/Delegate.h"
#include "platform/social/KxUserProfileGPGS.h"

namespace Modules::General {

/// The player signed in on this phone.
class KxLocalUserGPGS final : public KxUserProfileGPGS {
public:
    static KxLocalUserGPGS& Instance();

    bool authenticated() const;
    bool underage() const;
    /// Signs in. Calls back on the plug-in's thread; if successful, name and id are available from then on.
    void Authenticate(Engine::Delegate<void(bool)> callback);
};

}  // namespace Modules::General
