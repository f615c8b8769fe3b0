#pragma once
#include "engine/base/Task.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {

/// Starts the back ends of a manager and reports one result for all of them on the main thread. Back
/// ends answer when and on which thread they like, also again later, and also when the manager has gone:
/// then nobody hears them.
class ServicesInitializer : public Engine::Object {
public:
    ServicesInitializer();
    ~ServicesInitializer() override { Leave(); }
    Engine::Event<InitializationStatus> OnInitialized;

protected:
    using ServicePtr = std::shared_ptr<IInitializable>;

    /// Returns at its first wait. A round in which nothing new starts raises nothing.
    Engine::Task<> Initialize(std::vector<ServicePtr> services);

    virtual void BeforeInitializationCallback(InitializationStatus) {}
    virtual void AfterInitializationCallback(InitializationStatus) {}
    /// Called under the lock, on the thread of the back end that came or went. Who overrides it calls Leave
    /// first in the destructor.
    virtual void AvailableServices_OnCollectionChanged(const ServicePtr& /*added*/, const ServicePtr& /*removed*/) {}
    /// From here on no back end is heard any more.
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

    std::shared_ptr<Rounds> rounds;  // shared with what still runs on a worker
};

}  // namespace Modules::General
