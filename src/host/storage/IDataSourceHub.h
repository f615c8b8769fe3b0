#pragma once
#include "host/storage/DataModel.h"

namespace Modules::Vessik::Storage {

/// Data sources by identifier.
class IDataSourceHub {
public:
    virtual ~IDataSourceHub() = default;
    virtual int Count() const = 0;
    virtual bool Contains(const std::string& identifier) const = 0;
    /// True only for this same instance.
    virtual bool Contains(const DataSourcePtr& dataSource) const = 0;
    /// Throws an argument error if there already is a source with the same identifier.
    virtual void Add(const DataSourcePtr& dataSource) = 0;
    /// These return false if there is no such source.
    virtual bool Remove(const std::string& identifier) = 0;
    virtual bool Remove(const DataSourcePtr& dataSource) = 0;
    virtual void Clear() = 0;
    /// Null if there is no such source.
    virtual DataSourcePtr GetDataSource(const std::string& identifier) const = 0;
    /// Throws if there is no such source.
    virtual DataSourcePtr At(const std::string& identifier) const = 0;
    virtual std::vector<DataSourcePtr> All() const = 0;

    // If a source fails, these continue with the others, and throw its error at the end.
    virtual void SaveAll() = 0;
    virtual void CloseAll(bool save) = 0;
    virtual void DeleteAll() = 0;
};

}  // namespace Modules::Vessik::Storage
