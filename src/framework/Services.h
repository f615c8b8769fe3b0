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

/// Where the services of the whole program are found: sound, advertising, statistics and the like.
/// They arrive one by one while the game starts; a getter gives none before its service is there, and
/// afterwards always the same one. The game's own services stand in a container of their own.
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

    /// Starts a registration; AsSingleton and its like finish it.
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

    /// The same for an object that is there already. Nothing is registered when it is no TService.
    /// A plain pointer leaves the object to its owner.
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
    /// A component or asset that is there already; the caller applies it.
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
