#pragma once
#include "host/storage/DataSourceFactory.h"
#include "host/storage/DataSourceHub.h"

namespace Modules::Vessik::Storage {

/// The storage service's configuration. Data sources can already be added to it while the host is being built.
struct StorageServiceConfig {
    const std::shared_ptr<IDataSourceHub> DataSources = std::make_shared<DataSourceHub>();
    std::shared_ptr<IDataSourceFactory> DataSourceFactory = std::make_shared<Storage::DataSourceFactory>();
};

}  // namespace Modules::Vessik::Storage
