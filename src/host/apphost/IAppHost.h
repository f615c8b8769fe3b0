#pragma once
#include <typeindex>

#include "host/ioc/Ioc.h"
#include "host/lifecycle/AppLifecycleDispatcher.h"
#include "host/lifecycle/IAppHostPlugin.h"

namespace Modules::Vessik {

namespace Storage {
class IStorageService;
}

/// The root of an application: its services, events and life-cycle handlers.
class IAppHost {
public:
    virtual ~IAppHost() = default;
    virtual Ioc::IServiceContainer& ServiceContainer() = 0;
    virtual Ioc::IEventAggregator& EventAggregator() = 0;
    virtual IAppLifecycleDispatcher& AppLifecycleDispatcher() = 0;
    /// Throws if no plug-in provides one.
    virtual Storage::IStorageService& StorageService() = 0;
    /// Finishes when all plug-ins are running and the application has been launched.
    virtual Engine::Task<> RunAsync() = 0;
};
using AppHostPtr = std::shared_ptr<IAppHost>;

/// Collects the parts of a host.
class IAppHostBuilder {
public:
    virtual ~IAppHostBuilder() = default;
    virtual Ioc::IServiceContainer& ServiceContainer() = 0;
    /// Throws if something is already registered in the current one.
    virtual IAppHostBuilder& SetServiceContainer(std::shared_ptr<Ioc::IServiceContainer> serviceContainer) = 0;
    virtual IAppHostBuilder& AddAppLifecycleHandler(const AppLifecycleHandlerPtr& appLifecycleHandler) = 0;
    virtual IAppHostBuilder& AddPlugin(const AppHostPluginPtr& appHostPlugin) = 0;
    virtual AppHostPluginPtr GetPlugin(std::type_index pluginType) const = 0;
    /// Can only be called once, since the container belongs to a single host.
    virtual AppHostPtr Build() = 0;

    template <class T>
    std::shared_ptr<T> GetPlugin() const {
        return std::dynamic_pointer_cast<T>(GetPlugin(typeid(T)));
    }
};

}  // namespace Modules::Vessik
