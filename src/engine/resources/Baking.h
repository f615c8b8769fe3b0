#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Asset;

/// The build's asset compiler: prepares what would take the game too long, and writes it to a content folder of
/// its own.
///
/// Each step adds its output files and what they depend on. Only outdated files are rebuilt, in parallel. Steps
/// are registered by static objects.
class Baking {
public:
    struct Step {
        explicit Step(void (*addFiles)(Baking& baking));
    };

    /// Lets compiled files be loaded in place of the JSON files in a content folder. `read` returns null if the
    /// file is outdated. Registered by a static object as well.
    struct CompiledAsset {
        using Read = std::unique_ptr<Asset> (*)(const std::filesystem::path& file);
        CompiledAsset(std::string folder, std::string extension, Read read);
    };
    /// Null if there is no up-to-date compiled file for this path.
    static std::unique_ptr<Asset> LoadCompiled(const std::string& path);

    Baking(std::filesystem::path sourceFolder, std::filesystem::path target);

    /// Writes to the given file, which is moved into place once complete. Runs on any thread, unless the step
    /// needs the main one, like rendering.
    using Make = std::function<void(const std::filesystem::path& file)>;
    void Add(std::string file, std::vector<std::filesystem::path> sources, Make make, bool onMainThread = false);

    /// Runs all steps. Returns false if something failed; the log says what.
    bool Run();

    /// The repository's root, for sources that are code.
    const std::filesystem::path& SourceFolder() const { return sourceFolder; }
    static bool IsUpToDate(const std::filesystem::path& file, const std::vector<std::filesystem::path>& sources);

private:
    struct File {
        std::filesystem::path path;
        std::vector<std::filesystem::path> sources;
        Make make;
        bool onMainThread;
    };
    std::filesystem::path sourceFolder, target;
    std::vector<std::filesystem::path> files;
    std::vector<File> outdated;
};

}  // namespace Engine
