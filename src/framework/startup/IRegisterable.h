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

protected:
    /// For Register: a service that this one can't start without. If it isn't registered, that is logged and reported as a
    /// failure, and the result is null.
    template <class T>
    std::shared_ptr<T> Require(IServiceContainer& container, const ErrorCallback& onError) {
        std::shared_ptr<T> service;
        const Engine::Object* self = Engine::AsObject(this);
        const std::string source = "start of " + (self ? Engine::TypeOfObject(*self).name : "a service");
        if (!Engine::Guarded(source, self, [&] { service = container.GetRequiredService<T>(); }))
            onError.Call(this, InitializationStatus::Failed);
        return service;
    }
};

}  // namespace Modules::General
