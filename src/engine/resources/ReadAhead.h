#pragma once
#include <atomic>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Task.h"

namespace Engine {

class Asset;

/// Reads textures, compiled meshes and the JSON of templates on a worker thread: these paths and everything
/// that the templates refer to. Loading a template then only has to create its objects.
///
/// What hasn't been loaded when this is destroyed is freed.
class ReadAhead {
public:
    explicit ReadAhead(std::vector<std::string> paths);
    ~ReadAhead();  // waits for the file being read
    ReadAhead(const ReadAhead&) = delete;
    ReadAhead& operator=(const ReadAhead&) = delete;

    bool IsDone() const { return work.IsCompleted(); }
    const std::vector<std::string>& Paths() const { return paths; }

    /// For Resources: takes what was read for this path; null if nothing was. A template is already merged with
    /// everything it extends.
    static std::unique_ptr<Asset> Take(const std::string& path);
    static std::unique_ptr<Json> TakeTemplate(const std::string& path);

private:
    void ReadWithDependencies(const std::string& path);

    const std::vector<std::string> paths;
    std::atomic<bool> isCancelled = false;
    Task<> work;
};

}  // namespace Engine
