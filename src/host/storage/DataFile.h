#pragma once
#include "host/serialization/ISerializer.h"
#include "host/storage/IFileSystemStorage.h"

namespace Modules::Vessik::Storage {

/// A file that holds one value, and beside it the copy that was saved before. A save writes a file of its own first,
/// so that at any moment one of them can be read. Trouble with a file is logged, and reads as nothing.
class DataFile {
public:
    DataFile(std::string path, FileSystemStoragePtr storage, Serialization::SerializerPtr serializer, StorageScope scope,
             DataSourceBackupMode backupMode);

    const std::string& Path() const { return path; }
    StorageScope Scope() const { return scope; }
    DataSourceBackupMode BackupMode() const { return backupMode; }

    bool Exists() const;
    bool Exists(DataSourceFileKind kind) const { return storage->FileExists(GetAbsolutePath(kind)); }
    /// The actual file, else the one before, else what a save that was broken off has left.
    Engine::Any Load(const Engine::TypeInfo& type) const;
    Engine::Any Load(DataSourceFileKind kind, const Engine::TypeInfo& type) const;
    bool Save(Engine::ValueRef value);
    void Delete();
    void Delete(DataSourceFileKind kind) { storage->DeleteFile(GetAbsolutePath(kind)); }
    /// Without copies all kinds are one file.
    std::string GetAbsolutePath(DataSourceFileKind kind) const;

private:
    void CheckBackupMode() const;
    bool Write(const std::string& file, Engine::ValueRef value);

    const std::string path;
    const FileSystemStoragePtr storage;
    const Serialization::SerializerPtr serializer;
    const StorageScope scope;
    const DataSourceBackupMode backupMode;
    mutable std::string absolutePath;  // found when it is first needed
};

}  // namespace Modules::Vessik::Storage
