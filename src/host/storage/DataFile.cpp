/*
 * Keeps one value in a file and, if backups are enabled, the previous version beside it. Save
 * writes a temporary file, moves the current file to the backup and then moves the temporary file
 * into its place; Load tries the files in the order current, backup, temporary. All paths come
 * from GetAbsolutePath, which finds the location once and derives the other names from it. With
 * backups disabled, there is one file, written directly.
 */
#include "host/storage/DataFile.h"

#include <filesystem>

#include "engine/base/Text.h"
#include "host/io/MemoryStream.h"
#include "host/storage/DataSourceUtilities.h"

namespace Modules::Vessik::Storage {

using namespace Engine;
using FilePath = std::filesystem::path;

// The scope is chosen by looking at the member path, which must therefore be declared before
// scope. An absolute path needs no root folder, so its scope becomes Undefined whatever the caller
// passed.
DataFile::DataFile(std::string givenPath, FileSystemStoragePtr givenStorage, Serialization::SerializerPtr givenSerializer,
                   StorageScope scope, DataSourceBackupMode backupMode)
    : path(std::move(givenPath)),
      storage(std::move(givenStorage)),
      serializer(std::move(givenSerializer)),
      scope(FilePath(path).is_absolute() ? StorageScope::Undefined : scope),
      backupMode(backupMode) {
    if (Trim(path).empty()) throw ArgumentNullError("path");
    if (!storage) throw ArgumentNullError("storage");
    if (!serializer) throw ArgumentNullError("serializer");
}

// Called first by the public operations that work on several kinds of file, so that an unknown
// mode throws before a file is touched.
void DataFile::CheckBackupMode() const {
    if (backupMode != DataSourceBackupMode::Disabled && backupMode != DataSourceBackupMode::KeepPreviousCopy)
        throw NotSupportedError("Backup mode '" + EnumName(backupMode) + "' is not supported.");
}

std::string DataFile::GetAbsolutePath(DataSourceFileKind kind) const {
    // Resolved on first use, because finding a scope's folder may need a running host. If that
    // throws, the field stays empty and the next call tries again. Once set, it is kept, even if
    // the scope's folder changes later.
    if (absolutePath.empty())
        absolutePath = scope == StorageScope::Undefined ? FilePath(path) : storage->GetRootPath(scope) / FilePath(path);
    if (backupMode == DataSourceBackupMode::Disabled || kind == DataSourceFileKind::Actual) return absolutePath;
    const FilePath actual(absolutePath);
    // Puts the suffix before the last extension: "saves/player.json" becomes
    // "saves/player_bak.json", and "player.v2.json" becomes "player.v2_bak.json". The files stay
    // in one folder, so that moving between them is a plain rename.
    const auto withSuffix = [&](const char* suffix) {
        return actual.parent_path() / (actual.stem().string() + suffix + actual.extension().string());
    };
    if (kind == DataSourceFileKind::Backup) return withSuffix("_bak");
    if (kind == DataSourceFileKind::Temp) return withSuffix("_tmp");
    throw NotSupportedError("File kind '" + EnumName(kind) + "' is not supported.");
}

bool DataFile::Exists() const {
    CheckBackupMode();
    return Exists(DataSourceFileKind::Actual) || Exists(DataSourceFileKind::Backup);
}

Any DataFile::Load(const TypeInfo& type) const {
    CheckBackupMode();
    Any value = Load(DataSourceFileKind::Actual, type);
    if (backupMode == DataSourceBackupMode::Disabled) return value;
    // A file that holds null also gives an empty value, so the search goes on just as for a
    // missing or damaged one.
    if (value.IsEmpty()) value = Load(DataSourceFileKind::Backup, type);
    // Saving moves a damaged file to the backup. If it is interrupted after that, only the temporary file is readable.
    if (value.IsEmpty()) value = Load(DataSourceFileKind::Temp, type);
    return value;
}

Any DataFile::Load(DataSourceFileKind kind, const TypeInfo& type) const {
    const std::string file = GetAbsolutePath(kind);
    // A missing file is normal, as before the first save, and isn't logged.
    if (!storage->FileExists(file)) return {};
    try {
        Any value;
        if (!DataSourceUtilities::TryDeserialize(*serializer, *storage->OpenFile(file), type, value))
            DataSourceUtilities::LogUnsupported(*serializer);
        return value;
    } catch (const IoError&) {
        // Caught separately, so that the log tells trouble with the file from trouble with its
        // contents.
        DataSourceUtilities::LogFailure("Failed to load file '" + file + "'. See below for details.");
    } catch (...) {
        DataSourceUtilities::LogFailure("Failed to deserialize object from file '" + file + "'. See below for details.");
    }
    return {};
}

bool DataFile::Write(const std::string& file, ValueRef value) {
    try {
        // Serialise first, so that an error can't damage the existing file.
        Io::MemoryStream bytes;
        if (!DataSourceUtilities::TrySerialize(*serializer, bytes, value)) return DataSourceUtilities::LogUnsupported(*serializer), false;
        const std::string folder = FilePath(file).parent_path();
        // Storages without folders give null here, and the folder step is skipped.
        auto* folders = dynamic_cast<IHierarchicalFileSystemStorage*>(storage.get());
        // A bare file name has an empty parent path, for which there is nothing to create.
        if (folders && !folder.empty() && !folders->DirectoryExists(folder)) folders->CreateDirectory(folder);
        const std::unique_ptr<Io::Stream> stream = storage->CreateFile(file);
        // Closing happens inside the try block, so an exception while the stream is being closed
        // also makes the result false.
        Io::UseAndClose(*stream, [&] { stream->Write(bytes.Contents()); });
        return true;
    } catch (const IoError&) {
        DataSourceUtilities::LogFailure("Failed to save file '" + file + "'. See below for details.");
    } catch (...) {
        DataSourceUtilities::LogFailure("Failed to serialize object to file '" + file + "'. See below for details.");
    }
    return false;
}

bool DataFile::Save(ValueRef value) {
    CheckBackupMode();
    const std::string actual = GetAbsolutePath(DataSourceFileKind::Actual);
    if (backupMode == DataSourceBackupMode::Disabled) return Write(actual, value);
    const std::string temp = GetAbsolutePath(DataSourceFileKind::Temp), backup = GetAbsolutePath(DataSourceFileKind::Backup);
    // Until the temporary file is complete, the current file and the backup stay untouched.
    if (!Write(temp, value)) return false;
    if (storage->FileExists(actual)) {
        // The old backup has to go first, since MoveFile may refuse an existing destination. The
        // current and the temporary file both exist at this moment, so an interruption loses
        // neither.
        storage->DeleteFile(backup);
        storage->MoveFile(actual, backup);
    }
    // The name is free by now: the current file was either missing or has just become the backup.
    storage->MoveFile(temp, actual);
    return true;
}

void DataFile::Delete() {
    CheckBackupMode();
    if (backupMode != DataSourceBackupMode::Disabled) {
        Delete(DataSourceFileKind::Temp);
        Delete(DataSourceFileKind::Actual);
    }
    // Runs in both modes: with backups disabled, the backup kind resolves to the actual path, so
    // this deletes the one file there is.
    Delete(DataSourceFileKind::Backup);
}

}  // namespace Modules::Vessik::Storage
