#pragma once
#include "framework/ioc/ServiceContainer.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {

using Foundation::Ioc::IServiceContainer;

/// A service started by the start-up queue. Register adds it to the container and then calls exactly one of the
/// callbacks, once: immediately, or later on the main thread.
class IRegisterable {
public:
    using ErrorCallback = Engine::Delegate<void(IRegisterable* failedService, InitializationStatus status)>;

    virtual ~IRegisterable() = default;
    /// Lower numbers start earlier.
    virtual int Order() const = 0;
    /// Identifies the service; the queue doesn't use it.
    virtual int ServiceId() const = 0;
    virtual void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) = 0;
};

}  // namespace Modules::General
