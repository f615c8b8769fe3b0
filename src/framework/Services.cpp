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
std::atomic<unsigned> run{1};  // incremented for each fresh start, which invalidates cached services

const Engine::Statics::Reset reset{[] {
    ++run;
    // Services may still access others while they are destroyed.
    auto fresh = std::make_unique<ServiceContainer>();
    TheContainer().swap(fresh);
}};

/// The first result is cached, even if its registration is removed.
template <class T>
T* Cached() {
    struct Answer {
        std::shared_ptr<T> service;
        Engine::Ref<T> life;  // a component may be destroyed with its scene
        unsigned run;
    };
    static std::atomic<std::shared_ptr<const Answer>> cache;
    std::shared_ptr<const Answer> answer = cache.load();
    if (!answer || answer->run != run) {
        std::shared_ptr<T> service = Services::GetService<T>();
        if (!service) return nullptr;
        answer = std::make_shared<const Answer>(Answer{service, service.get(), run});
        cache.store(answer);
    }
    return answer->life;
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
