#pragma once
#include "host/storage/IDataSourceHub.h"
#include "host/storage/StorageScope.h"

namespace Modules::Vessik::Storage {

class IDataSourceFactory;

/// Storage for an application's data models.
class IStorageService {
public:
    virtual ~IStorageService() = default;
    virtual IDataSourceHub& DataSources() const = 0;
    virtual IDataSourceFactory& DataSourceFactory() const = 0;
    /// The folder for a scope.
    virtual std::string GetScopeLocation(StorageScope scope) const = 0;
};

}  // namespace Modules::Vessik::Storage
