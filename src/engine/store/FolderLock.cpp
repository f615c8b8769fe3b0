/*
 * Holds an exclusive lock on a file in the folder from construction to destruction, where closing
 * the descriptor releases it.
 */
#include "engine/store/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstring>

#include "engine/base/Error.h"

namespace Engine {

FolderLock::FolderLock(const std::filesystem::path& folder) : file(::open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644)) {
    if (file < 0) throw IoError("The data folder " + folder.string() + " cannot be written: " + std::strerror(errno));
    // Doesn't wait. Only EWOULDBLOCK means that another holder exists; after other errors it goes
    // on without a lock.
    if (::flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;  // not every file system has locks
    ::close(file);
    throw InvalidOperationError("The game is already running with the data folder " + folder.string());
}

FolderLock::~FolderLock() { ::close(file); }

}  // namespace Engine
