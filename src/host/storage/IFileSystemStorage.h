#pragma once
#include "host/io/Stream.h"
#include "host/storage/StorageScope.h"

namespace Modules::Vessik::Storage {

/// Where files lie. Paths are whole ones.
class IFileSystemStorage {
public:
    virtual ~IFileSystemStorage() = default;
    virtual std::string GetRootPath(StorageScope scope) const = 0;
    virtual bool FileExists(const std::string& path) const = 0;
    /// Creates or empties it, for reading and writing.
    virtual std::unique_ptr<Io::Stream> CreateFile(const std::string& path) = 0;
    /// For reading; a missing one is an error.
    virtual std::unique_ptr<Io::Stream> OpenFile(const std::string& path) = 0;
    /// A missing one will do.
    virtual void DeleteFile(const std::string& path) = 0;
    /// Neither replaces a file that is there: that is an error.
    virtual void CopyFile(const std::string& source, const std::string& destination) = 0;
    virtual void MoveFile(const std::string& source, const std::string& destination) = 0;
};
using FileSystemStoragePtr = std::shared_ptr<IFileSystemStorage>;

class IHierarchicalFileSystemStorage : public IFileSystemStorage {
public:
    virtual bool DirectoryExists(const std::string& path) const = 0;
    /// With the folders above it.
    virtual void CreateDirectory(const std::string& path) = 0;
    /// With everything in it.
    virtual void DeleteDirectory(const std::string& path) = 0;
};

}  // namespace Modules::Vessik::Storage
