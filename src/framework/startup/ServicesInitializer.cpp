#include "framework/startup/ServicesInitializer.h"

#include <algorithm>

#include "engine/base/Workers.h"
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "framework/log/CustomDebug.h"
#include "framework/scheduler/Scheduler.h"

namespace Modules::General {

using namespace Engine;

static bool Contains(const auto& list, const auto& item) { return std::find(list.begin(), list.end(), item) != list.end(); }

std::vector<std::shared_ptr<IInitializable>> ServicesInitializer::AvailableServices() const {
    std::lock_guard lock(serviceInitializationLock);
    return availableServices;
}

Task<> ServicesInitializer::Initialize(std::vector<ServicePtr> services) {
    if (services.empty()) {
        BeforeInitializationCallback(InitializationStatus::None);
        OnInitialized.Raise(InitializationStatus::None);
        co_return;
    }
    // All are noted before the first one starts, so that an early answer does not look like the last.
    std::vector<ServicePtr> starting;
    {
        std::lock_guard lock(serviceInitializationLock);
        for (const ServicePtr& service : services) {
            if (Contains(initializingServices, service.get())) continue;
            initializingServices.push_back(service.get());
            if (!Contains(startedServices, service)) startedServices.push_back(service);
            starting.push_back(service);
        }
    }
    // A privacy manager hands the consent over itself.
    const bool setsConsent = !Services::PrivacyManager();
    const Ref<ServicesInitializer> self(this);
    for (size_t i = 0; i < starting.size(); ++i) {
        const ServicePtr service = starting[i];
        try {
            if (!service->IsAsyncInitializationEnabled()) {
                Start(*service, setsConsent);
                continue;
            }
            service->PreInitialize();
        } catch (...) {
            ReportFailure(*service, "");
            continue;
        }
        const Task<> task = Workers::Run([this, service, setsConsent, number = i + 1] {
            try {
                Start(*service, setsConsent);
            } catch (...) {
                ReportFailure(*service, std::to_string(number));
            }
        });
        co_await task;
        if (!self) co_return;
    }
}

void ServicesInitializer::Start(IInitializable& service, bool setsConsent) {
    if (setsConsent) service.SetUserConsent(true);
    // Started once more, it is still heard once.
    service.OnServiceInitialized().Remove(this, &ServicesInitializer::Service_OnServiceInitialized);
    service.OnServiceInitialized().Add(this, &ServicesInitializer::Service_OnServiceInitialized);
    service.Initialize();
}

/// For a back end whose start threw the error that is being handled.
void ServicesInitializer::ReportFailure(IInitializable& service, const std::string& task) {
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

void ServicesInitializer::Service_OnServiceInitialized(IInitializable* service, InitializationStatus initializationStatus) {
    std::lock_guard lock(serviceInitializationLock);
    const auto same = [service](const ServicePtr& each) { return each.get() == service; };
    const auto available = std::find_if(availableServices.begin(), availableServices.end(), same);
    if (initializationStatus == InitializationStatus::Failed) {
        isAnyServiceInitializationFailed = true;
        const Object* object = AsObject(service);
        CustomDebug::LogErrorFormat("Service {} initialized with status {}", object ? TypeOfObject(*object).name : std::string(),
                                    EnumName(initializationStatus));
        if (available != availableServices.end()) {
            const ServicePtr removed = *available;
            availableServices.erase(available);
            AvailableServices_OnCollectionChanged(nullptr, removed);
        }
    } else if (available == availableServices.end()) {  // back ends may report again whenever the consent changes
        const ServicePtr added = *std::find_if(startedServices.begin(), startedServices.end(), same);
        availableServices.push_back(added);
        AvailableServices_OnCollectionChanged(added, nullptr);
    }
    // The round ends once, with the last of its answers.
    if (std::erase(initializingServices, service) == 0 || !initializingServices.empty()) return;
    const InitializationStatus aggregate = isAnyServiceInitializationFailed ? InitializationStatus::Failed : InitializationStatus::Success;
    Scheduler::Instance().CallMethodWithDelay(
        this,
        [this, aggregate] {
            BeforeInitializationCallback(aggregate);
            OnInitialized.Raise(aggregate);
            AfterInitializationCallback(aggregate);
        },
        0);
}

}  // namespace Modules::General
