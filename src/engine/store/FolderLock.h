#pragma once
#include <filesystem>

namespace Engine {

/// Locks a folder, so that two running games never overwrite each other's data. The system releases the lock
/// when the program ends, even after a crash.
class FolderLock {
public:
    /// Throws an invalid-operation error if another program holds the lock, or an I/O error if nothing could be saved in
    /// the folder.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int file;
};

}  // namespace Engine
