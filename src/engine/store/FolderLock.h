#pragma once
#include <filesystem>

namespace Engine {

/// Keeps a folder for one program alone, so that two runs of the game never overwrite each other's state.
/// Ends with the program, however that ends.
class FolderLock {
public:
    /// An invalid-operation error when another program has it.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int file;
};

}  // namespace Engine
