#pragma once
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// Stops the start if remote configuration says that the game isn't available here.
class RemoteAvailabilityService final : public Engine::Object, public IRegisterable {
public:
    int Order() const override { return 3; }
    int ServiceId() const override { return 101; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

    REFLECT(RemoteAvailabilityService, Engine::Object)
};

}  // namespace Modules::General
