/*
 * Connects DataSource<T> to a DataFile, which does the file work. The overrides of the load and
 * save hooks forward to it, and the getters show what it was built with. DataFile isn't a
 * template, so this class passes it the type of T whenever a model is read.
 */
#pragma once
#include "host/storage/DataFile.h"
#include "host/storage/DataSource.h"

namespace Modules::Vessik::Storage {

/// Stores a model in a file.
template <class T>
class FileSystemDataSource final : public DataSource<T> {
public:
    // The base class gets the identifier, and the file takes over everything else. Storage and
    // serializer are shared pointers, so the caller may keep using them.
    FileSystemDataSource(std::string identifier, std::string path, FileSystemStoragePtr storage, Serialization::SerializerPtr serializer,
                         StorageScope scope, DataSourceBackupMode backupMode)
        : DataSource<T>(std::move(identifier)), file(std::move(path), std::move(storage), std::move(serializer), scope, backupMode) {}
    FileSystemDataSource(std::string path, FileSystemStoragePtr storage, Serialization::SerializerPtr serializer, StorageScope scope,
                         DataSourceBackupMode backupMode)
        : FileSystemDataSource({}, std::move(path), std::move(storage), std::move(serializer), scope, backupMode) {}

    const std::string& Path() const { return file.Path(); }
    StorageScope Scope() const { return file.Scope(); }
    DataSourceBackupMode BackupMode() const { return file.BackupMode(); }
    const FileSystemStoragePtr& Storage() const { return file.Storage(); }
    const Serialization::SerializerPtr& Serializer() const { return file.Serializer(); }
    bool IsExists() const override { return file.Exists(); }
    bool Exists(DataSourceFileKind kind) const { return file.Exists(kind); }
    /// Reads a separate copy of the model; null if the file can't be read.
    std::shared_ptr<T> Peek(DataSourceFileKind kind) const { return this->ReadCopy(file.Load(kind, Engine::TypeOf<T>())); }
    // This is the overload that the hub's DeleteAll reaches; the one below deletes just the given
    // kind, such as Backup.
    void Delete() override { file.Delete(); }
    void Delete(DataSourceFileKind kind) { file.Delete(kind); }

protected:
    Engine::Any LoadDataModel() override { return file.Load(Engine::TypeOf<T>()); }
    // The result is handed to the base class unchanged, so a false from the file isn't turned into
    // an exception here.
    bool SaveDataModel(Engine::ValueRef model) override { return file.Save(model); }

private:
    // Peek is const and loads through this member, so DataFile's Load has to remain const for both
    // overloads to compile.
    DataFile file;
};

}  // namespace Modules::Vessik::Storage
