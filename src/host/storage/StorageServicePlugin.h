/*
 * Connects a shared storage configuration to the stages of a host: the plugin carries the settings
 * through its asynchronous stages and leaves the builder stage empty, while the extension's static
 * methods work on the builder and return a builder reference, so that calls can be chained.
 */
#pragma once
#include "host/apphost/IAppHost.h"
#include "host/storage/StorageServiceConfig.h"

namespace Modules::Vessik::Storage {

/// Adds the storage service to a host.
class StorageServicePlugin final : public Engine::Object, public IAppHostPlugin {
public:
    explicit StorageServicePlugin(std::shared_ptr<StorageServiceConfig> config) : Config(std::move(config)) {}
    // Only the pointer is const: the settings behind it can still be changed by everyone who
    // shares them.
    const std::shared_ptr<StorageServiceConfig> Config;

    AppHostLayer Layer() const override { return AppHostLayer::PostInternal; }
    void Setup(IAppHostBuilder&) override {}
    Engine::Task<> ConfigureAsync(IAppHost& appHost) override;
    Engine::Task<> RunAsync(IAppHost& appHost) override;

    REFLECT(StorageServicePlugin, Engine::Object)
};

class StorageServicePluginExtension {
public:
    static IAppHostBuilder& AddStorageService(IAppHostBuilder& appHostBuilder);
    /// Changes the configuration. Throws if the storage service hasn't been added.
    static IAppHostBuilder& ConfigureStorageService(IAppHostBuilder& appHostBuilder,
                                                    const std::function<void(StorageServiceConfig&)>& action);
};

}  // namespace Modules::Vessik::Storage
