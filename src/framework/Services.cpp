#include "framework/Services.h"

#include "engine/base/Statics.h"
#include "framework/abstraction/Advertising.h"
#include "framework/abstraction/Analytics.h"
#include "framework/abstraction/ISoundManager.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/abstraction/ISystemPopupService.h"

namespace Modules::General {

namespace {

std::unique_ptr<ServiceContainer>& TheContainer() {
    static auto* container = new std::unique_ptr<ServiceContainer>(new ServiceContainer());
    return *container;
}
std::atomic<unsigned> generation{1};  // of the container; cached services of earlier ones are invalid

const Engine::Statics::Reset reset{[] {
    ++generation;
    // Services may still access others while they are destroyed.
    auto fresh = std::make_unique<ServiceContainer>();
    TheContainer().swap(fresh);
}};

/// Looks the service up once, and returns the same one even after its registration is removed.
template <class T>
T* Cached() {
    struct Entry {
        std::shared_ptr<T> service;
        Engine::Ref<T> reference;  // becomes null if it is a component and its scene is destroyed
        unsigned generation;
    };
    static std::atomic<std::shared_ptr<const Entry>> cache;
    std::shared_ptr<const Entry> entry = cache.load();
    if (!entry || entry->generation != generation) {
        std::shared_ptr<T> service = Services::GetService<T>();
        if (!service) return nullptr;
        entry = std::make_shared<const Entry>(Entry{service, service.get(), generation});
        cache.store(entry);
    }
    return entry->reference;
}

}  // namespace

IServiceContainer& Services::Container() { return *TheContainer(); }

IAdvertisingManager* Services::AdvertisingManager() { return Cached<IAdvertisingManager>(); }
IAdvertisingManagerSettings* Services::AdvertisingManagerSettings() { return Cached<IAdvertisingManagerSettings>(); }
ISoundManager* Services::SoundManager() { return Cached<ISoundManager>(); }
IAbTestService* Services::AbTestService() { return Cached<IAbTestService>(); }
IStatisticsManager* Services::StatisticsManager() { return Cached<IStatisticsManager>(); }
IAnalyticsManager* Services::AnalyticsManager() { return Cached<IAnalyticsManager>(); }
IAnalyticsManagerSettings* Services::AnalyticsManagerSettings() { return Cached<IAnalyticsManagerSettings>(); }
IPrivacyManager* Services::PrivacyManager() { return Cached<IPrivacyManager>(); }
ISystemPopupService* Services::SystemPopupService() { return Cached<ISystemPopupService>(); }
IEventsSamplingService* Services::EventsSamplingService() { return Cached<IEventsSamplingService>(); }

}  // namespace Modules::General
