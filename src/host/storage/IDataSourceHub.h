#pragma once
#include "host/storage/DataModel.h"

namespace Modules::Vessik::Storage {

/// Data sources by their identifiers.
class IDataSourceHub {
public:
    virtual ~IDataSourceHub() = default;
    virtual bool Contains(const std::string& identifier) const = 0;
    /// Only this very source.
    virtual bool Contains(const DataSourcePtr& dataSource) const = 0;
    /// An argument error when the identifier is taken.
    virtual void Add(const DataSourcePtr& dataSource) = 0;
    /// False when it was not there.
    virtual bool Remove(const std::string& identifier) = 0;
    virtual bool Remove(const DataSourcePtr& dataSource) = 0;
    virtual void Clear() = 0;
    /// None when there is no such source.
    virtual DataSourcePtr GetDataSource(const std::string& identifier) const = 0;
    /// An error when there is no such source.
    virtual DataSourcePtr At(const std::string& identifier) const = 0;
    virtual std::vector<DataSourcePtr> All() const = 0;

    /// These go on when one source fails, and say so at the end.
    virtual void SaveAll() = 0;
    virtual void CloseAll(bool save) = 0;
    virtual void DeleteAll() = 0;
};

}  // namespace Modules::Vessik::Storage
