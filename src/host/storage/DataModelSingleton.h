#pragma once
#include "engine/base/Statics.h"
#include "host/apphost/AppHost.h"
#include "host/storage/DataSourceFactory.h"
#include "host/storage/DataSourceHub.h"
#include "host/storage/IStorageService.h"

namespace Modules::Vessik::Storage {

/// A single data model, loaded on first use. Requires a running host:
///
///     class PlayerData : public DataModelSingleton<PlayerData> { ... REFLECT(PlayerData, DataModel, Coins) };
///     PlayerData::Instance()->Coins += 5;
template <class T>
class DataModelSingleton : public DataModel {
public:
    static std::shared_ptr<T> Instance() {
        static const Engine::Statics::Reset reset{[] { Cached() = nullptr; }};
        const AppHostPtr& host = AppHost::Instance();
        if (!host && Cached()) return Cached();  // the host has quit, but the data can still be read
        if (!host) throw Engine::InvalidOperationError("Data models need a running application host");
        const IStorageService& storage = host->StorageService();
        std::shared_ptr<IDataSourceOf<T>> source = DataSourceHubExtensions::GetDataSource<T>(storage.DataSources());
        if (!source) storage.DataSources().Add(source = storage.DataSourceFactory().template CreateDefaultDataSource<T>());
        source->Load();  // no-op if already loaded
        return Cached() = source->Model();
    }

    /// Saves and releases the model; Instance() then loads it again.
    void Close() override {
        const DataSourcePtr source = FindSource();
        DataModel::Close();  // while still registered, since saving may access the model
        if (source) AppHost::Instance()->StorageService().DataSources().Remove(source);
        Cached() = nullptr;
    }

private:
    static std::shared_ptr<T>& Cached() {
        static auto* instance = new std::shared_ptr<T>();
        return *instance;
    }
    /// The source as registered in the hub; null if it belongs to a host that has quit.
    DataSourcePtr FindSource() const {
        if (!DataSource || !AppHost::Instance()) return nullptr;
        const DataSourcePtr source = AppHost::Instance()->StorageService().DataSources().GetDataSource(DataSource->Identifier());
        return source.get() == DataSource.Get() ? source : nullptr;
    }
};

}  // namespace Modules::Vessik::Storage
