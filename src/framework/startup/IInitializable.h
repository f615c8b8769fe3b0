#pragma once
#include "engine/base/Event.h"
#include "engine/base/Reflect.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

enum class InitializationStatus { None, Success, Failed, Warning };
REFLECT_ENUM(InitializationStatus, None, Success, Failed, Warning)

/// A back end of a manager, such as an ad network or an analytics receiver.
class IInitializable {
public:
    virtual ~IInitializable() = default;
    /// Raised by the back end when its start has finished, from any thread.
    virtual Engine::Event<IInitializable*, InitializationStatus>& OnServiceInitialized() = 0;
    /// If true, it is started on the thread pool.
    virtual bool IsAsyncInitializationEnabled() const = 0;
    virtual void PreInitialize() = 0;
    /// Only called without a privacy manager, with true. With one, a back end needs a ConsentReceiver to get the player's
    /// decision (platform/privacy/ConsentReceivers.h).
    virtual void SetUserConsent(bool isConsentAvailable) = 0;
    virtual void Initialize() = 0;
};

/// The available back end whose class is exactly T; null, with an error in the log, if there is none.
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
