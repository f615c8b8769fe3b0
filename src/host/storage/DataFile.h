#pragma once
#include "host/serialization/ISerializer.h"
#include "host/storage/IFileSystemStorage.h"

namespace Modules::Vessik::Storage {

/// A file that contains a single value, with a backup of the previous version. Saving writes a temporary file first,
/// so that one of them is readable at any time. If a file can't be read or written, that is logged.
class DataFile {
public:
    DataFile(std::string path, FileSystemStoragePtr storage, Serialization::SerializerPtr serializer, StorageScope scope,
             DataSourceBackupMode backupMode);

    const std::string& Path() const { return path; }
    StorageScope Scope() const { return scope; }
    DataSourceBackupMode BackupMode() const { return backupMode; }
    const FileSystemStoragePtr& Storage() const { return storage; }
    const Serialization::SerializerPtr& Serializer() const { return serializer; }

    bool Exists() const;
    bool Exists(DataSourceFileKind kind) const { return storage->FileExists(GetAbsolutePath(kind)); }
    /// Tries the current file, then the backup, then the temporary file of an interrupted save. Null if none is readable.
    Engine::Any Load(const Engine::TypeInfo& type) const;
    Engine::Any Load(DataSourceFileKind kind, const Engine::TypeInfo& type) const;
    bool Save(Engine::ValueRef value);
    void Delete();
    void Delete(DataSourceFileKind kind) { storage->DeleteFile(GetAbsolutePath(kind)); }
    /// If backups are disabled, all kinds refer to the same file.
    std::string GetAbsolutePath(DataSourceFileKind kind) const;

private:
    void CheckBackupMode() const;
    bool Write(const std::string& file, Engine::ValueRef value);

    const std::string path;
    const FileSystemStoragePtr storage;
    const Serialization::SerializerPtr serializer;
    const StorageScope scope;
    const DataSourceBackupMode backupMode;
    mutable std::string absolutePath;  // computed on demand
};

}  // namespace Modules::Vessik::Storage
