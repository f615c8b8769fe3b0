#pragma once
#include <atomic>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Task.h"

namespace Engine {

class Asset;

/// Reads pictures, finished meshes and the texts of templates on a worker: those with these paths, and all that the
/// templates among them are made of. Whoever loads a template afterwards only has to put it together.
///
/// What nobody has loaded by then goes with this object.
class ReadAhead {
public:
    explicit ReadAhead(std::vector<std::string> paths);
    ~ReadAhead();  // waits for the file that is just being read
    ReadAhead(const ReadAhead&) = delete;
    ReadAhead& operator=(const ReadAhead&) = delete;

    bool IsDone() const { return work.IsCompleted(); }
    const std::vector<std::string>& Paths() const { return paths; }

    /// For Resources: what has been read of this path, and none when nothing has. A template comes with everything
    /// that it extends.
    static std::unique_ptr<Asset> Take(const std::string& path);
    static std::unique_ptr<Json> TakeTemplate(const std::string& path);
    /// The file's asset when it needs no other one; none for templates and settings. For any thread.
    static std::unique_ptr<Asset> Read(const std::filesystem::path& file, const std::string& path);

private:
    void Follow(const std::string& path);

    const std::vector<std::string> paths;
    std::atomic<bool> isCancelled = false;
    Task<> work;
};

}  // namespace Engine
