#pragma once
#include "engine/base/Delegate.h"
#include "platform/social/KxUserProfileGPGS.h"

namespace Modules::General {

/// Who plays on this phone. Answers come on the plug-in's thread.
class KxLocalUserGPGS final : public KxUserProfileGPGS {
public:
    static KxLocalUserGPGS& Instance();

    bool authenticated() const;
    bool underage() const;
    /// Signs in; the name and the id are known when it answers true.
    void Authenticate(Engine::Delegate<void(bool)> callback);
};

}  // namespace Modules::General
