#pragma once
#include "engine/base/Task.h"
#include "host/lifecycle/AppLifecycleDispatcher.h"
#include "host/storage/IStorageService.h"
#include "host/storage/StorageServiceConfig.h"

namespace Modules::Vessik::Storage {

/// Saves all data sources when the application is paused, and again when it has quit. Derived classes define the folders.
class StorageServiceBase : public Engine::Object, public IStorageService, public IAppLifecycleHandler {
public:
    // These throw an invalid-operation error before RunAsync: plug-ins of the same layer are configured before that.
    IDataSourceHub& DataSources() const override { return Running(dataSources); }
    IDataSourceFactory& DataSourceFactory() const override { return Running(dataSourceFactory); }
    void OnAppLaunch() override;
    void OnAppPause() override { dataSources->SaveAll(); }
    void OnAppQuit() override;  // after the application's own handlers
    virtual Engine::Task<> RunAsync(const StorageServiceConfig& config);

protected:
    static constexpr const char* RoamingDirectory = "Roaming";
    static constexpr const char* LocalDirectory = "Local";
    static constexpr const char* CacheDirectory = "Cache";

    /// Roaming and Local are subfolders of the persistent folder.
    static std::string GetLocation(StorageScope scope, const std::string& persistentFolder, const std::string& cacheFolder);

private:
    void Program_OnSaving();
    template <class T>
    static T& Running(const std::shared_ptr<T>& part) {
        if (!part) throw Engine::InvalidOperationError("The storage service isn't running yet");
        return *part;
    }

    std::shared_ptr<IDataSourceHub> dataSources;
    std::shared_ptr<IDataSourceFactory> dataSourceFactory;

    REFLECT(StorageServiceBase, Engine::Object)
};

/// Uses the phone's folders.
class StorageServiceAndroid final : public StorageServiceBase {
public:
    std::string GetScopeLocation(StorageScope scope) const override;

private:
    mutable std::string internalStoragePath;  // requested only once
    mutable std::string cacheStoragePath;

    REFLECT(StorageServiceAndroid, StorageServiceBase)
};

/// Uses the program's own folders.
class StorageServiceGeneric final : public StorageServiceBase {
public:
    std::string GetScopeLocation(StorageScope scope) const override;

    REFLECT(StorageServiceGeneric, StorageServiceBase)
};

}  // namespace Modules::Vessik::Storage
