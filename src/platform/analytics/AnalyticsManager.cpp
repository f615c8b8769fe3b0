/*
 * Starts the analytics back ends and passes events on to those that are running. Register keeps
 * the container and the callbacks and starts the services from the settings.
 * Initializer_OnInitialized then publishes the manager as a service and calls one of the two
 * callbacks. SendEvent and SendEventTo both drop events that the sampling service blocks.
 */
#include "platform/analytics/AnalyticsManager.h"

#include <algorithm>

#include "framework/Services.h"
#include "framework/log/CustomDebug.h"
#include "platform/analytics/CommonGameAnalyticsTracker.h"

namespace Modules::General {

using namespace Engine;

IAnalyticsManager& AnalyticsManager::Instance() {
    // Until a manager is registered, callers share an instance created without services, so they
    // don't have to check for null.
    if (IAnalyticsManager* registered = Services::AnalyticsManager()) return *registered;
    static auto* empty = new AnalyticsManager();
    return *empty;
}

void AnalyticsManager::Register(IServiceContainer& services, const Action& complete, const ErrorCallback& error) {
    const auto settings = Require<IAnalyticsManagerSettings>(services, error);
    if (!settings) return;
    // Only the pointer is kept, and it is used again when initialization ends, so the container
    // has to live until then.
    container = &services;
    onComplete = complete;
    onError = error;
    // Subscribed before Initialize, so that the result isn't missed if the services finish at
    // once.
    ServicesInitializer::OnInitialized.Add(this, &AnalyticsManager::Initializer_OnInitialized);
    Initialize(settings->Services());
}

void AnalyticsManager::Initialize(const std::vector<std::shared_ptr<IAnalyticsService>>& services) {
    ServicesInitializer::Initialize({services.begin(), services.end()});
}

void AnalyticsManager::Initializer_OnInitialized(InitializationStatus status) {
    ServicesInitializer::OnInitialized.Remove(this, &AnalyticsManager::Initializer_OnInitialized);
    // The manager is bound before either callback runs, so code started by them can already find
    // it.
    CreateService<AnalyticsManager>(*container, this).BindTo<IAnalyticsManager>().AsSingleton();
    const Action complete = TakeCallback(onComplete);
    const ErrorCallback error = TakeCallback(onError);
    // If a back end fails, the program starts without it.
    if (status == InitializationStatus::Warning || status == InitializationStatus::Failed) error.Call(this, InitializationStatus::Warning);
    else complete.Call();
}

void AnalyticsManager::AfterInitializationCallback(InitializationStatus status) {
    ServicesInitializer::AfterInitializationCallback(status);
    CommonGameAnalyticsTracker::Initialize();
}

std::vector<std::shared_ptr<IAnalyticsService>> AnalyticsManager::RunningServices() { return AvailableServicesOf<IAnalyticsService>(); }

/// Frequent events are only sent by a sample of players.
static bool IsBlocked(const std::string& eventName) {
    const IEventsSamplingService* sampling = Services::EventsSamplingService();
    // Without a sampling service, or while blocking is turned off, all events pass.
    if (!sampling || !sampling->IsBlockingEventsEnabled()) return false;
    const std::vector<std::string>& blocked = sampling->BlockedEventsList();
    return std::find(blocked.begin(), blocked.end(), eventName) != blocked.end();
}

void AnalyticsManager::SendEvent(const std::string& eventName, const EventParameters& parameters) {
    if (IsBlocked(eventName)) return;
    for (const auto& service : RunningServices()) service->SendEvent(eventName, parameters);
}

void AnalyticsManager::SendEventTo(const TypeInfo& type, const std::string& eventName, const EventParameters& parameters) {
    if (IsBlocked(eventName)) return;
    // The class must match exactly, so a back end of a derived class isn't found, and one that
    // isn't an Object is skipped. The first match ends the method, so the error below is logged
    // only if there is none.
    for (const auto& service : RunningServices())
        if (const Object* object = AsObject(service.get()); object && &TypeOfObject(*object) == &type)
            return service->SendEvent(eventName, parameters);
    CustomDebug::LogError("Can't send event to service with type " + type.name + ". Service is not available");
}

}  // namespace Modules::General
