#include "host/storage/DataSourceFactory.h"

#include "host/serialization/BsonSerializer.h"
#include "host/storage/CommonFileSystemStorage.h"

namespace Modules::Vessik::Storage {

FileSystemStoragePtr DataSourceFactory::CreateFileStorage() { return std::make_shared<CommonFileSystemStorage>(); }
Serialization::SerializerPtr DataSourceFactory::CreateFileSerializer() { return std::make_shared<Serialization::BsonSerializer>(); }
KeyValueStoragePtr DataSourceFactory::CreateKeyValueStorage() { return std::make_shared<PrefStoreStorage>(); }
Serialization::SerializerPtr DataSourceFactory::CreateKeyValueSerializer() { return std::make_shared<Serialization::JsonSerializer>(); }

}  // namespace Modules::Vessik::Storage
