#pragma once
#include "framework/ioc/FluentDescriptor.h"

namespace Modules::General {

using namespace Foundation::Ioc;

inline namespace Abstraction {
class IAbTestService;
class IAdvertisingManager;
class IAdvertisingManagerSettings;
class IAnalyticsManager;
class IAnalyticsManagerSettings;
class IEventsSamplingService;
class IPrivacyManager;
class ISoundManager;
class IStatisticsManager;
class ISystemPopupService;
}  // namespace Abstraction

/// Global access to the services of the framework: sound, advertising, analytics and so on. They are registered one by
/// one during start-up. Before that their getters return null, afterwards always the same instance. The game's services
/// have a container of their own.
class Services {
public:
    static IServiceContainer& Container();

    static IAdvertisingManager* AdvertisingManager();
    static IAdvertisingManagerSettings* AdvertisingManagerSettings();
    static ISoundManager* SoundManager();
    static IAbTestService* AbTestService();
    static IStatisticsManager* StatisticsManager();
    static IAnalyticsManager* AnalyticsManager();
    static IAnalyticsManagerSettings* AnalyticsManagerSettings();
    static IPrivacyManager* PrivacyManager();
    static ISystemPopupService* SystemPopupService();
    static IEventsSamplingService* EventsSamplingService();

    template <class T>
    static std::shared_ptr<T> GetService() {
        return Container().GetService<T>();
    }
    template <class T>
    static std::shared_ptr<T> GetRequiredService() {
        return Container().GetRequiredService<T>();
    }

    /// Begins a registration; AsSingleton, AsScoped or AsTransient completes it.
    template <class TInterface, class TService>
    static ServiceFluentDescriptor<TService> CreateService() {
        return Foundation::Ioc::CreateService<TService>(Container()).template BindTo<TInterface>();
    }
    template <class TInterface, class TService>
    static void CreateServiceSingleton() {
        CreateService<TInterface, TService>().AsSingleton();
    }
    template <class TInterface, class TService>
    static void CreateServiceScoped() {
        CreateService<TInterface, TService>().AsScoped();
    }

    /// The same for an existing object; nothing is registered if it isn't a TService. If given a plain pointer, the
    /// container doesn't own the object.
    template <class TInterface, class TService, class Pointer>
    static std::optional<ServiceFluentDescriptor<TService>> CreateService(const Pointer& instance) {
        if (!dynamic_cast<TService*>(&*instance)) return std::nullopt;
        return Foundation::Ioc::CreateService<TService>(Container(), ServiceInstance(instance)).template BindTo<TInterface>();
    }
    template <class TInterface, class TService, class Pointer>
    static void CreateServiceSingleton(const Pointer& instance) {
        if (auto descriptor = CreateService<TInterface, TService>(instance)) descriptor->AsSingleton();
    }

    template <class T>
    static MotorFluentDescriptor<T> CreateMotorService() {
        return Foundation::Ioc::CreateMotorService<T>(Container());
    }
    /// For an existing component or asset. Call Apply on the result.
    template <class TInterface, class TService>
    static MotorFluentDescriptor<TService> CreateMotorService(TService* instance) {
        return CreateMotorService<TService>()
            .template BindTo<TInterface>()
            .SetInstantiateOnDemand(false)
            .SetImplementationInstance(instance)
            .SetUseInstance();
    }
};

}  // namespace Modules::General
