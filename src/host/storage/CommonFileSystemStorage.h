/*
 * Offers folders and files on the local disk behind the storage interface and keeps no state
 * between calls. Paths are used as given: a caller that wants a scope's folder asks GetRootPath
 * and joins the path itself.
 */
#pragma once
#include "host/storage/IFileSystemStorage.h"

namespace Modules::Vessik::Storage {

/// Files on this machine. The folders of the scopes are provided by the running host.
class CommonFileSystemStorage : public IHierarchicalFileSystemStorage {
public:
    bool DirectoryExists(const std::string& path) const override;
    void CreateDirectory(const std::string& path) override;
    // Includes everything inside the folder.
    void DeleteDirectory(const std::string& path) override;
    std::string GetRootPath(StorageScope scope) const override;
    bool FileExists(const std::string& path) const override;
    std::unique_ptr<Io::Stream> CreateFile(const std::string& path) override;
    std::unique_ptr<Io::Stream> OpenFile(const std::string& path) override;
    // Succeeds if the file is already gone.
    void DeleteFile(const std::string& path) override;
    void CopyFile(const std::string& source, const std::string& destination) override;
    // Like CopyFile, throws an IoError if the destination exists.
    void MoveFile(const std::string& source, const std::string& destination) override;
};

}  // namespace Modules::Vessik::Storage
