#include "host/storage/StorageServicePlugin.h"

#include "host/storage/StorageServiceBase.h"

namespace Modules::Vessik::Storage {

using Engine::Task;

Task<> StorageServicePlugin::ConfigureAsync(IAppHost& appHost) {
    Ioc::AddSingletonService<StorageServiceAndroid, IStorageService>(appHost.ServiceContainer(), Ioc::ServiceFactory(),
                                                                     Ioc::ServiceBindingOptions::Exclusive);
    return Task<>::Completed();
}

Task<> StorageServicePlugin::RunAsync(IAppHost& appHost) {
    // Called last on pause, except for the host's own parts, so that it saves the others' final state.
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
    if (!plugin) throw Engine::InvalidOperationError("The builder has no storage service yet");
    action(*plugin->Config);
    return appHostBuilder;
}

}  // namespace Modules::Vessik::Storage
