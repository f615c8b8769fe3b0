#pragma once
#include "engine/base/Task.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {

/// Starts a manager's back ends and reports one combined result on the
/// main thread. Back ends may report at any time and from any thread, even
/// repeatedly or after the manager is destroyed; such reports are ignored.
class ServicesInitializer : public Engine::Object {
public:
    ServicesInitializer();
    ~ServicesInitializer() override { Leave(); }
    Engine::Event<InitializationStatus> OnInitialized;

protected:
    using ServicePtr = std::shared_ptr<IInitializable>;

    /// Returns at its first wait. Nothing is raised if all of the services are already starting.
    Engine::Task<> Initialize(std::vector<ServicePtr> services);

    virtual void BeforeInitializationCallback(InitializationStatus) {}
    virtual void AfterInitializationCallback(InitializationStatus) {}
    /// Called under the lock, on the thread of the back end that was added or removed. Classes that override it
    /// must call Leave first in their destructor.
    virtual void AvailableServices_OnCollectionChanged(const ServicePtr& /*added*/, const ServicePtr& /*removed*/) {}
    /// Ignores all back ends from now on.
    void Leave();

    /// Those that reported anything but a failure.
    std::vector<ServicePtr> AvailableServices() const;
    template <class T>
    std::vector<std::shared_ptr<T>> AvailableServicesOf() const {
        std::vector<std::shared_ptr<T>> running;
        for (const ServicePtr& service : AvailableServices())
            if (auto found = std::dynamic_pointer_cast<T>(service)) running.push_back(std::move(found));
        return running;
    }

private:
    struct Rounds;
    void Report(InitializationStatus aggregate);

    std::shared_ptr<Rounds> rounds;  // shared with work still running on other threads
};

}  // namespace Modules::General
