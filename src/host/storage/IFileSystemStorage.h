#pragma once
#include "host/io/Stream.h"
#include "host/storage/StorageScope.h"

namespace Modules::Vessik::Storage {

/// File operations. All paths are absolute.
class IFileSystemStorage {
public:
    virtual ~IFileSystemStorage() = default;
    virtual std::string GetRootPath(StorageScope scope) const = 0;
    virtual bool FileExists(const std::string& path) const = 0;
    /// Creates or truncates a file for reading and writing.
    virtual std::unique_ptr<Io::Stream> CreateFile(const std::string& path) = 0;
    /// Opens a file for reading; throws if it is missing.
    virtual std::unique_ptr<Io::Stream> OpenFile(const std::string& path) = 0;
    /// No-op if the file is missing.
    virtual void DeleteFile(const std::string& path) = 0;
    /// Copy and move throw if the destination exists.
    virtual void CopyFile(const std::string& source, const std::string& destination) = 0;
    virtual void MoveFile(const std::string& source, const std::string& destination) = 0;
};
using FileSystemStoragePtr = std::shared_ptr<IFileSystemStorage>;

class IHierarchicalFileSystemStorage : public IFileSystemStorage {
public:
    virtual bool DirectoryExists(const std::string& path) const = 0;
    /// Including missing parent folders.
    virtual void CreateDirectory(const std::string& path) = 0;
    /// Including its contents.
    virtual void DeleteDirectory(const std::string& path) = 0;
};

}  // namespace Modules::Vessik::Storage
