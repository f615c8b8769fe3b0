#include "host/storage/DataSourceFactory.h"

#include "host/serialization/BsonSerializer.h"
#include "host/storage/CommonFileSystemStorage.h"

namespace Modules::Vessik::Storage {

/// A new version of the program may have changed some members of a model. The others must not be lost.
static Serialization::JsonSerializerSettingsPtr ModelSettings() {
    const auto settings = Serialization::JsonSerializerBase::CreateDefaultSettings();
    settings->SkipWrongMembers = true;
    return settings;
}

FileSystemStoragePtr DataSourceFactory::CreateFileStorage() { return std::make_shared<CommonFileSystemStorage>(); }
Serialization::SerializerPtr DataSourceFactory::CreateFileSerializer() {
    return std::make_shared<Serialization::BsonSerializer>(ModelSettings());
}
KeyValueStoragePtr DataSourceFactory::CreateKeyValueStorage() { return std::make_shared<PrefStoreStorage>(); }
Serialization::SerializerPtr DataSourceFactory::CreateKeyValueSerializer() {
    return std::make_shared<Serialization::JsonSerializer>(ModelSettings());
}

}  // namespace Modules::Vessik::Storage
