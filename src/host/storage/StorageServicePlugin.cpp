#include "host/storage/StorageServicePlugin.h"

#include "host/storage/StorageServiceBase.h"

namespace Modules::Vessik::Storage {

using Engine::Task;

Task<> StorageServicePlugin::ConfigureAsync(IAppHost& appHost) {
    Ioc::AddSingletonService<StorageServiceAndroid, IStorageService>(appHost.ServiceContainer(), Ioc::ServiceBindingOptions::Exclusive);
    return Task<>::Completed();
}

Task<> StorageServicePlugin::RunAsync(IAppHost& appHost) {
    // On pause, handlers are called in reverse order. Being the first in its layer, the service saves after all
    // others have updated their data, except those of the Internal layer.
    constexpr int order = -1000;
    const auto service = std::dynamic_pointer_cast<StorageServiceBase>(appHost.ServiceContainer().GetRequiredService<IStorageService>());
    appHost.AppLifecycleDispatcher().Add(service, AppHostLayer::PostInternal, order);
    return service->RunAsync(*Config);
}

IAppHostBuilder& StorageServicePluginExtension::AddStorageService(IAppHostBuilder& appHostBuilder) {
    return appHostBuilder.AddPlugin(std::make_shared<StorageServicePlugin>(std::make_shared<StorageServiceConfig>()));
}

IAppHostBuilder& StorageServicePluginExtension::ConfigureStorageService(IAppHostBuilder& appHostBuilder,
                                                                        const std::function<void(StorageServiceConfig&)>& action) {
    const auto plugin = appHostBuilder.GetPlugin<StorageServicePlugin>();
    if (!plugin) throw Engine::InvalidOperationError("AddStorageService must be called first");
    action(*plugin->Config);
    return appHostBuilder;
}

}  // namespace Modules::Vessik::Storage
