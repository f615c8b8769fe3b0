#pragma once
#include <typeindex>

#include "host/ioc/Ioc.h"
#include "host/lifecycle/AppLifecycleDispatcher.h"
#include "host/lifecycle/IAppHostPlugin.h"

namespace Modules::Vessik {

namespace Storage {
class IStorageService;
}

/// The root of an application: its services, its events, and who is told of its life.
class IAppHost {
public:
    virtual ~IAppHost() = default;
    virtual Ioc::IServiceContainer& ServiceContainer() = 0;
    virtual Ioc::IEventAggregator& EventAggregator() = 0;
    virtual IAppLifecycleDispatcher& AppLifecycleDispatcher() = 0;
    /// An error when no plug-in brought one.
    virtual Storage::IStorageService& StorageService() = 0;
    /// Ends when all plug-ins run and the application has been launched.
    virtual Engine::Task<> RunAsync() = 0;
};
using AppHostPtr = std::shared_ptr<IAppHost>;

/// Collects what a host is made of.
class IAppHostBuilder {
public:
    virtual ~IAppHostBuilder() = default;
    virtual Ioc::IServiceContainer& ServiceContainer() = 0;
    /// Only while nothing stands in the present one.
    virtual IAppHostBuilder& SetServiceContainer(std::shared_ptr<Ioc::IServiceContainer> serviceContainer) = 0;
    virtual IAppHostBuilder& AddAppLifecycleHandler(const AppLifecycleHandlerPtr& appLifecycleHandler) = 0;
    virtual IAppHostBuilder& AddPlugin(const AppHostPluginPtr& appHostPlugin) = 0;
    virtual AppHostPluginPtr GetPlugin(std::type_index pluginType) const = 0;
    /// Once: the container takes one host.
    virtual AppHostPtr Build() = 0;

    template <class T>
    std::shared_ptr<T> GetPlugin() const {
        return std::dynamic_pointer_cast<T>(GetPlugin(typeid(T)));
    }
};

}  // namespace Modules::Vessik
