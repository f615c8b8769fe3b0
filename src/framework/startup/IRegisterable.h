#pragma once
#include "framework/ioc/ServiceContainer.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {

using Foundation::Ioc::IServiceContainer;

/// A service that the start-up queue starts. It binds itself into the container and then calls exactly
/// one of the two callbacks, once: inside Register, or many frames later on the main thread.
class IRegisterable {
public:
    using ErrorCallback = Engine::Delegate<void(IRegisterable* failedService, InitializationStatus status)>;

    virtual ~IRegisterable() = default;
    /// Lower starts earlier.
    virtual int Order() const = 0;
    virtual int ServiceId() const = 0;
    virtual void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) = 0;
};

}  // namespace Modules::General
