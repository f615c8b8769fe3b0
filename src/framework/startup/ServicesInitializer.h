#pragma once
#include <mutex>

#include "engine/base/Task.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {

/// Starts the back ends of a manager and reports one result for all of them on the main thread. Back
/// ends answer when and on which thread they like, also again later.
class ServicesInitializer : public Engine::Object {
public:
    Engine::Event<InitializationStatus> OnInitialized;

protected:
    using ServicePtr = std::shared_ptr<IInitializable>;

    /// Returns at its first wait. A round in which nothing new starts raises nothing.
    Engine::Task<> Initialize(std::vector<ServicePtr> services);

    virtual void BeforeInitializationCallback(InitializationStatus) {}
    virtual void AfterInitializationCallback(InitializationStatus) {}
    /// Called under the lock, on the thread of the back end that came or went.
    virtual void AvailableServices_OnCollectionChanged(const ServicePtr& /*added*/, const ServicePtr& /*removed*/) {}

    /// Those that reported anything but a failure.
    std::vector<ServicePtr> AvailableServices() const;

private:
    void Start(IInitializable& service, bool setsConsent);
    void ReportFailure(IInitializable& service, const std::string& task);
    void Service_OnServiceInitialized(IInitializable* service, InitializationStatus initializationStatus);

    mutable std::recursive_mutex serviceInitializationLock;
    std::vector<ServicePtr> startedServices;  // all that ever began
    std::vector<IInitializable*> initializingServices;
    std::vector<ServicePtr> availableServices;
    bool isAnyServiceInitializationFailed = false;  // stays for later rounds
};

}  // namespace Modules::General
