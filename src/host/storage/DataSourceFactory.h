#pragma once
#include "host/serialization/JsonSerializer.h"
#include "host/storage/FileSystemDataSource.h"
#include "host/storage/KeyValueDataSource.h"

namespace Modules::Vessik::Storage {

/// Creates data sources. By default, models are stored in a file in the Roaming scope, with a backup. To use other
/// storages or formats, implement another factory. Existing files aren't converted: load them with the previous factory.
///
/// Identifiers and file names default to the name of the model's class.
class IDataSourceFactory {
public:
    virtual ~IDataSourceFactory() = default;

    template <class T>
    std::shared_ptr<IDataSourceOf<T>> CreateDefaultDataSource(const std::string& identifier = {}) {
        const std::string name = NameOf<T>(identifier);
        return CreateDefaultFileSystemDataSource<T>(name, DataSourceUtilities::GetPathFromIdentifier(name), StorageScope::Roaming);
    }
    template <class T>
    std::shared_ptr<FileSystemDataSource<T>> CreateDefaultFileSystemDataSource(const std::string& identifier, const std::string& path,
                                                                               StorageScope scope) {
        return std::make_shared<FileSystemDataSource<T>>(NameOf<T>(identifier), path, CreateFileStorage(), CreateFileSerializer(), scope,
                                                         DataSourceBackupMode::KeepPreviousCopy);
    }
    template <class T>
    std::shared_ptr<KeyValueDataSource<T>> CreateDefaultKeyValueDataSource(const std::string& identifier, const std::string& key) {
        return std::make_shared<KeyValueDataSource<T>>(NameOf<T>(identifier), key, CreateKeyValueStorage(), CreateKeyValueSerializer());
    }

    // With the default identifier.
    template <class T>
    std::shared_ptr<FileSystemDataSource<T>> CreateDefaultFileSystemDataSource(const std::string& path, StorageScope scope) {
        return CreateDefaultFileSystemDataSource<T>({}, path, scope);
    }
    template <class T>
    std::shared_ptr<KeyValueDataSource<T>> CreateDefaultKeyValueDataSource(const std::string& key) {
        return CreateDefaultKeyValueDataSource<T>({}, key);
    }

protected:
    virtual FileSystemStoragePtr CreateFileStorage() = 0;
    virtual Serialization::SerializerPtr CreateFileSerializer() = 0;
    virtual KeyValueStoragePtr CreateKeyValueStorage() = 0;
    virtual Serialization::SerializerPtr CreateKeyValueSerializer() = 0;

private:
    template <class T>
    static std::string NameOf(const std::string& identifier) {
        return identifier.empty() ? DataSourceUtilities::GetIdentifierFromType<T>() : identifier;
    }
};

/// Stores BSON in files, and JSON in the preferences.
class DataSourceFactory : public IDataSourceFactory {
protected:
    /// Use these for other serializers, too: a new version of the program may have changed some members of a model, and the
    /// others must not be lost.
    static Serialization::JsonSerializerSettingsPtr CreateModelSettings();

    FileSystemStoragePtr CreateFileStorage() override;
    Serialization::SerializerPtr CreateFileSerializer() override;
    KeyValueStoragePtr CreateKeyValueStorage() override;
    Serialization::SerializerPtr CreateKeyValueSerializer() override;
};

}  // namespace Modules::Vessik::Storage
