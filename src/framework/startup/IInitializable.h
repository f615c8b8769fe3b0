#pragma once
#include "engine/base/Event.h"
#include "engine/base/Reflect.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

enum class InitializationStatus { None, Success, Failed, Warning };
REFLECT_ENUM(InitializationStatus, None, Success, Failed, Warning)

/// A back end of a manager: an advertising network, a receiver of statistics.
class IInitializable {
public:
    virtual ~IInitializable() = default;
    /// Raised by the back end, from any thread, when its start is over.
    virtual Engine::Event<IInitializable*, InitializationStatus>& OnServiceInitialized() = 0;
    /// Its start runs on a thread of the pool.
    virtual bool IsAsyncInitializationEnabled() const = 0;
    virtual void PreInitialize() = 0;
    virtual void SetUserConsent(bool isConsentAvailable) = 0;
    virtual void Initialize() = 0;
};

/// The running back end whose class is exactly T; none, with an error in the log, when there is no such one.
template <class T, class TService>
std::shared_ptr<T> FindService(const std::vector<std::shared_ptr<TService>>& services) {
    for (const auto& service : services)
        if (service && typeid(*service) == typeid(T)) return std::dynamic_pointer_cast<T>(service);
    CustomDebug::LogError("Service with type " + Engine::TypeOf<T>().name + " is empty");
    return nullptr;
}

class IInitializationResultNotifier {
public:
    virtual ~IInitializationResultNotifier() = default;
    virtual Engine::Event<InitializationStatus>& OnInitialized() = 0;
};

}  // namespace Modules::General
