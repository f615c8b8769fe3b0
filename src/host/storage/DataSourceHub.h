/*
 * Declares the hub that holds data sources in a sorted map, and a typed lookup that works with any
 * IDataSourceHub. The hub shares ownership of its sources and knows them only as IDataSource; the
 * extension restores the model type with a checked cast.
 */
#pragma once
#include <map>

#include "host/storage/DataSource.h"
#include "host/storage/IDataSourceHub.h"

namespace Modules::Vessik::Storage {

class DataSourceHub final : public IDataSourceHub {
public:
    int Count() const override { return static_cast<int>(dataSources.size()); }
    bool Contains(const std::string& identifier) const override { return dataSources.contains(identifier); }
    bool Contains(const DataSourcePtr& dataSource) const override;
    void Add(const DataSourcePtr& dataSource) override;
    // A map holds a key at most once, so erase returns 0 or 1.
    bool Remove(const std::string& identifier) override { return dataSources.erase(identifier) != 0; }
    bool Remove(const DataSourcePtr& dataSource) override;
    // Only drops the hub's references: it calls neither Save nor Close on the sources.
    void Clear() override { dataSources.clear(); }
    DataSourcePtr GetDataSource(const std::string& identifier) const override;
    DataSourcePtr At(const std::string& identifier) const override;
    std::vector<DataSourcePtr> All() const override;
    void SaveAll() override;
    void CloseAll(bool save) override;
    void DeleteAll() override;

private:
    // Each key is the identifier its source had when it was added. Values aren't null, as Add
    // rejects null, so a null from GetDataSource means a missing entry.
    std::map<std::string, DataSourcePtr> dataSources;
};

class DataSourceHubExtensions {
public:
    /// Null for an unknown identifier; throws an invalid-cast error if the source has another model. The
    /// identifier defaults to the name of the model's class.
    template <class T>
    static std::shared_ptr<IDataSourceOf<T>> GetDataSource(const IDataSourceHub& hub, std::string identifier = {}) {
        if (identifier.empty()) identifier = DataSourceUtilities::GetIdentifierFromType<T>();
        const DataSourcePtr source = hub.GetDataSource(identifier);
        auto typed = std::dynamic_pointer_cast<IDataSourceOf<T>>(source);
        // The cast gives null for a null source as well, so both are tested to tell an unknown
        // identifier from a wrong model.
        if (source && !typed)
            throw Engine::InvalidCastError("Unable to reinterpret a data source of type " + source->DataModelType().FullName() +
                                           " as data source of type " + Engine::TypeOf<T>().FullName());
        return typed;
    }
};

}  // namespace Modules::Vessik::Storage
