/*
 * Supplies the storages and serializers that the templates of IDataSourceFactory assemble into
 * data sources, with the same model settings for both formats.
 */
#include "host/storage/DataSourceFactory.h"

#include "host/serialization/BsonSerializer.h"
#include "host/storage/CommonFileSystemStorage.h"

namespace Modules::Vessik::Storage {

Serialization::JsonSerializerSettingsPtr DataSourceFactory::CreateModelSettings() {
    const auto settings = Serialization::JsonSerializerBase::CreateDefaultSettings();
    settings->SkipWrongMembers = true;
    return settings;
}

FileSystemStoragePtr DataSourceFactory::CreateFileStorage() { return std::make_shared<CommonFileSystemStorage>(); }
Serialization::SerializerPtr DataSourceFactory::CreateFileSerializer() {
    // The BSON serializer takes the JSON settings type too, so wrong members are handled alike in
    // files and preferences.
    return std::make_shared<Serialization::BsonSerializer>(CreateModelSettings());
}
// A new object for each data source is enough, since PrefStoreStorage has no fields of its own.
KeyValueStoragePtr DataSourceFactory::CreateKeyValueStorage() { return std::make_shared<PrefStoreStorage>(); }
Serialization::SerializerPtr DataSourceFactory::CreateKeyValueSerializer() {
    return std::make_shared<Serialization::JsonSerializer>(CreateModelSettings());
}

}  // namespace Modules::Vessik::Storage
