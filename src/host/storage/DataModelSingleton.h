#pragma once
#include "engine/base/Statics.h"
#include "host/apphost/AppHost.h"
#include "host/storage/DataSourceFactory.h"
#include "host/storage/DataSourceHub.h"
#include "host/storage/IStorageService.h"

namespace Modules::Vessik::Storage {

/// A model of which there is one, loaded when it is first needed. It needs a host that runs:
///
///     class PlayerData : public DataModelSingleton<PlayerData> { ... REFLECT(PlayerData, DataModel, Coins) };
///     PlayerData::Instance()->Coins += 5;
template <class T>
class DataModelSingleton : public DataModel {
public:
    static std::shared_ptr<T> Instance() {
        static const Engine::Statics::Reset reset{[] { Shared() = nullptr; }};
        if (!Shared() || !Shared()->IsKept()) {
            IStorageService& storage = RequireHost().StorageService();
            std::shared_ptr<IDataSourceOf<T>> source = DataSourceHubExtensions::GetDataSource<T>(storage.DataSources());
            if (!source) storage.DataSources().Add(source = storage.DataSourceFactory().template CreateDefaultDataSource<T>());
            source->Load();
            Shared() = source->Model();
        }
        return Shared();
    }

    /// Saves it; the next use loads it anew.
    void Close() override {
        const std::shared_ptr<T> kept = Shared();
        if (const DataSourcePtr source = FindSource()) {
            source->Close(true);  // while it is still known: whoever saves may ask for the model
            RequireHost().StorageService().DataSources().Remove(source);
        } else {
            DataModel::Close();
        }
        Shared() = nullptr;
    }

private:
    static std::shared_ptr<T>& Shared() {
        static auto* instance = new std::shared_ptr<T>();
        return *instance;
    }
    static IAppHost& RequireHost() {
        if (!AppHost::Instance()) throw Engine::InvalidOperationError("Shared data models need an application host that runs");
        return *AppHost::Instance();
    }
    /// Whether somebody still saves it: its source may have been closed, or gone with the host that had it.
    bool IsKept() const { return DataSource && DataSource->DataModel().get() == this && (!AppHost::Instance() || FindSource()); }
    /// The hub's own pointer to this model's source, which lives on while it saves.
    DataSourcePtr FindSource() const {
        if (!DataSource || !AppHost::Instance()) return nullptr;
        const DataSourcePtr source = AppHost::Instance()->StorageService().DataSources().GetDataSource(DataSource->Identifier());
        return source.get() == DataSource.Get() ? source : nullptr;
    }
};

}  // namespace Modules::Vessik::Storage
