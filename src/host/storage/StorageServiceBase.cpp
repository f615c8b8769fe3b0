/*
 * Ties the saving of data sources to the application's lifecycle and finds the folder for each
 * storage scope. RunAsync has to come before the pause and quit handlers, which use the hub
 * without checking it. The Android and generic services differ only in where they get the folders;
 * GetLocation, which they share, adds the subfolders.
 */
#include "host/storage/StorageServiceBase.h"

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "platform/bridge/AndroidJavaClass.h"

namespace Modules::Vessik::Storage {

Engine::Task<> StorageServiceBase::RunAsync(const StorageServiceConfig& config) {
    // Shares the configuration's hub instead of copying it, so sources added while the host was
    // being built are saved too.
    dataSources = config.DataSources;
    dataSourceFactory = config.DataSourceFactory;
    return Engine::Task<>::Completed();
}

// The event is given a plain this pointer, so OnAppQuit has to remove the handler again.
void StorageServiceBase::OnAppLaunch() { Engine::Program::Saving().Add(this, &StorageServiceBase::Program_OnSaving); }

void StorageServiceBase::OnAppQuit() {
    Engine::Program::Saving().Remove(this, &StorageServiceBase::Program_OnSaving);
    dataSources->SaveAll();
}

/// Saves again, since scene objects may store something when the program is minimised, and are notified after the
/// application has paused.
void StorageServiceBase::Program_OnSaving() {
    if (Engine::Program::IsMinimised()) Engine::Guarded("data models", this, [this] { dataSources->SaveAll(); });
}

std::string StorageServiceBase::GetLocation(StorageScope scope, const std::string& persistentFolder, const std::string& cacheFolder) {
    switch (scope) {
        case StorageScope::Roaming:
            return std::filesystem::path(persistentFolder) / RoamingDirectory;
        case StorageScope::Local:
            return std::filesystem::path(persistentFolder) / LocalDirectory;
        case StorageScope::Cache:
            return cacheFolder;
        default:
            // Undefined ends up here, as it has no folder.
            throw Engine::NotImplementedError("Unable to determine a root path for storage scope '$" + Engine::EnumName(scope) + "'");
    }
}

std::string StorageServiceAndroid::GetScopeLocation(StorageScope scope) const {
    static const General::AndroidJavaClass StorageServiceClass("org.vessik.foundation.storage.StorageService");
    const bool isCache = scope == StorageScope::Cache;
    // Anything but Cache uses the internal path, even Undefined, which GetLocation then rejects.
    // An empty path means it hasn't been requested yet.
    std::string& path = isCache ? cacheStoragePath : internalStoragePath;
    if (path.empty()) path = StorageServiceClass.CallStatic<std::string>(isCache ? "getCacheStoragePath" : "getInternalStoragePath");
    // The same path can serve as both folders, since GetLocation reads just the one that fits the
    // scope.
    return GetLocation(scope, path, path);
}

std::string StorageServiceGeneric::GetScopeLocation(StorageScope scope) const {
    const std::filesystem::path& folder = Engine::Program::DataFolder();
    // With a data folder /data, Roaming gives /data/Roaming and Cache gives /data/Cache.
    return GetLocation(scope, folder, folder / CacheDirectory);
}

}  // namespace Modules::Vessik::Storage
