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

/// Preloads textures, compiled meshes and the JSON of templates on a worker thread: these paths and everything
/// the templates refer to. Loading a template then only has to assemble it.
///
/// Whatever hasn't been loaded by then is freed with this object.
class ReadAhead {
public:
    explicit ReadAhead(std::vector<std::string> paths);
    ~ReadAhead();  // waits for the file being read
    ReadAhead(const ReadAhead&) = delete;
    ReadAhead& operator=(const ReadAhead&) = delete;

    bool IsDone() const { return work.IsCompleted(); }
    const std::vector<std::string>& Paths() const { return paths; }

    /// For Resources: takes what was preloaded for this path; null if nothing was. A template comes with
    /// everything it extends.
    static std::unique_ptr<Asset> Take(const std::string& path);
    static std::unique_ptr<Json> TakeTemplate(const std::string& path);
    /// Loads a self-contained asset; null for templates and settings. Thread-safe.
    static std::unique_ptr<Asset> Read(const std::filesystem::path& file, const std::string& path);

private:
    void Follow(const std::string& path);

    const std::vector<std::string> paths;
    std::atomic<bool> isCancelled = false;
    Task<> work;
};

}  // namespace Engine
