#pragma once
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// Lets the start go on only when the remote configuration allows the game here.
class RemoteAvailabilityService final : public Engine::Object, public IRegisterable {
public:
    int Order() const override { return 3; }
    int ServiceId() const override { return 101; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

    REFLECT(RemoteAvailabilityService, Engine::Object)
};

}  // namespace Modules::General
