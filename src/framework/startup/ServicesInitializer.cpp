#include "framework/startup/ServicesInitializer.h"

#include <algorithm>
#include <mutex>

#include "engine/base/Workers.h"
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "framework/log/CustomDebug.h"
#include "framework/scheduler/Scheduler.h"

namespace Modules::General {

using namespace Engine;

static bool Contains(const auto& list, const auto& item) { return std::find(list.begin(), list.end(), item) != list.end(); }

/// The state of the back ends. Outlives the manager while one of them is still starting on another thread.
struct ServicesInitializer::BackEnds {
    std::recursive_mutex mutex;  // protects everything below
    ServicesInitializer* manager = nullptr;
    std::vector<ServicePtr> started;  // all ever started
    std::vector<IInitializable*> initializing;
    std::vector<ServicePtr> available;
    bool hasAnyFailed = false;                                                   // never reset, so later starts fail, too
    Event<IInitializable*, InitializationStatus>::Handler onServiceInitialized;  // a single delegate, so that it can be removed again

    /// Returns the services that aren't starting already. All are registered before the first one starts, so that
    /// an early report isn't mistaken for the last one.
    std::vector<ServicePtr> BeginInitializing(const std::vector<ServicePtr>& services) {
        std::lock_guard lock(mutex);
        std::vector<ServicePtr> starting;
        for (const ServicePtr& service : services) {
            if (Contains(initializing, service.get())) continue;
            initializing.push_back(service.get());
            if (!Contains(started, service)) started.push_back(service);
            starting.push_back(service);
        }
        return starting;
    }

    void Start(IInitializable& service, bool setsConsent) {
        if (setsConsent) service.SetUserConsent(true);
        // Starting it again must not subscribe twice.
        service.OnServiceInitialized().Remove(onServiceInitialized);
        service.OnServiceInitialized().Add(onServiceInitialized);
        service.Initialize();
    }

    /// Reports the exception thrown by a back end's start.
    void ReportFailure(IInitializable& service, const std::string& task) {
        Service_OnServiceInitialized(&service, InitializationStatus::Failed);
        const auto log = [&](const std::string& message, const std::string& stack) {
            CustomDebug::Log("Task " + task + " Exception Message " + message + "with StackTrace " + stack);
        };
        try {
            throw;
        } catch (const Error& error) {
            log(error.Message(), error.StackText());
        } catch (const std::exception& error) {
            log(error.what(), "");
        }
    }

    void Service_OnServiceInitialized(IInitializable* service, InitializationStatus status) {
        std::lock_guard lock(mutex);
        if (!manager) return;
        if (status == InitializationStatus::Failed) Remove(service);
        else Add(service);
        // Only the last back end's first report completes the start.
        if (std::erase(initializing, service) == 0 || !initializing.empty()) return;
        const InitializationStatus aggregate = hasAnyFailed ? InitializationStatus::Failed : InitializationStatus::Success;
        Scheduler::Instance().CallMethodWithDelay(
            manager, [manager = manager, aggregate] { manager->Report(aggregate); }, 0);
    }

private:
    static auto Is(const IInitializable* service) {
        return [service](const ServicePtr& each) { return each.get() == service; };
    }

    void Add(const IInitializable* service) {
        const auto found = std::find_if(started.begin(), started.end(), Is(service));
        if (found == started.end() || Contains(available, *found)) return;
        const ServicePtr added = *found;
        available.push_back(added);
        manager->AvailableServices_OnCollectionChanged(added, nullptr);
    }

    void Remove(const IInitializable* service) {
        hasAnyFailed = true;
        const Object* object = AsObject(service);
        CustomDebug::LogErrorFormat("Service {} initialized with status {}", object ? TypeOfObject(*object).name : std::string(),
                                    EnumName(InitializationStatus::Failed));
        const auto found = std::find_if(available.begin(), available.end(), Is(service));
        if (found == available.end()) return;
        const ServicePtr removed = *found;
        available.erase(found);
        manager->AvailableServices_OnCollectionChanged(nullptr, removed);
    }
};

ServicesInitializer::ServicesInitializer() : backEnds(std::make_shared<BackEnds>()) {
    backEnds->manager = this;
    backEnds->onServiceInitialized = [weak = std::weak_ptr(backEnds)](IInitializable* service, InitializationStatus status) {
        if (const auto all = weak.lock()) all->Service_OnServiceInitialized(service, status);
    };
}

void ServicesInitializer::IgnoreReports() {
    std::lock_guard lock(backEnds->mutex);
    backEnds->manager = nullptr;
}

std::vector<ServicesInitializer::ServicePtr> ServicesInitializer::AvailableServices() const {
    std::lock_guard lock(backEnds->mutex);
    return backEnds->available;
}

Task<> ServicesInitializer::Initialize(std::vector<ServicePtr> services) {
    if (services.empty()) {
        BeforeInitializationCallback(InitializationStatus::None);
        OnInitialized.Raise(InitializationStatus::None);
        co_return;
    }
    Scheduler::Instance();  // created here if necessary: back ends may report from threads that can't do that
    // If there is a privacy manager, it reports the consent to the services.
    const bool setsConsent = !Services::PrivacyManager();
    const std::vector<ServicePtr> starting = backEnds->BeginInitializing(services);
    for (size_t i = 0; i < starting.size(); ++i) {
        const ServicePtr service = starting[i];
        try {
            if (!service->IsAsyncInitializationEnabled()) {
                backEnds->Start(*service, setsConsent);
                continue;
            }
            service->PreInitialize();
        } catch (...) {
            backEnds->ReportFailure(*service, "");
            continue;
        }
        const Task<> task = Workers::Run([backEnds = backEnds, service, setsConsent, number = i + 1] {
            try {
                backEnds->Start(*service, setsConsent);
            } catch (...) {
                backEnds->ReportFailure(*service, std::to_string(number));
            }
        });
        co_await task;
    }
}

void ServicesInitializer::Report(InitializationStatus aggregate) {
    BeforeInitializationCallback(aggregate);
    OnInitialized.Raise(aggregate);
    AfterInitializationCallback(aggregate);
}

}  // namespace Modules::General
