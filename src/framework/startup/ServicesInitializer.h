#pragma once
#include "engine/base/Task.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {

/// Starts a manager's back ends and reports one combined result on the main thread. Back ends may report from any
/// thread, and repeatedly: later reports only change which services are available. Reports that arrive after the
/// manager is destroyed are ignored.
class ServicesInitializer : public Engine::Object {
public:
    ServicesInitializer();
    ~ServicesInitializer() override { IgnoreReports(); }
    Engine::Event<InitializationStatus> OnInitialized;

protected:
    using ServicePtr = std::shared_ptr<IInitializable>;

    /// Starts the services one after another, without waiting for their reports. Those that are still starting are
    /// skipped; if that is true for all of them, no result is raised.
    Engine::Task<> Initialize(std::vector<ServicePtr> services);

    virtual void BeforeInitializationCallback(InitializationStatus) {}
    virtual void AfterInitializationCallback(InitializationStatus) {}
    /// Called under the lock, on the thread of the back end that was added or removed. Classes that override it
    /// must call IgnoreReports at the start of their destructor.
    virtual void AvailableServices_OnCollectionChanged(const ServicePtr& /*added*/, const ServicePtr& /*removed*/) {}
    /// Ignores all further reports.
    void IgnoreReports();

    /// Those whose last report wasn't a failure.
    std::vector<ServicePtr> AvailableServices() const;
    template <class T>
    std::vector<std::shared_ptr<T>> AvailableServicesOf() const {
        std::vector<std::shared_ptr<T>> running;
        for (const ServicePtr& service : AvailableServices())
            if (auto found = std::dynamic_pointer_cast<T>(service)) running.push_back(std::move(found));
        return running;
    }

private:
    struct BackEnds;
    void Report(InitializationStatus aggregate);

    std::shared_ptr<BackEnds> backEnds;  // shared with work still running on other threads
};

}  // namespace Modules::General
