#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Asset;

/// Content that would take the game too long to make: the build makes it out of what people write, and puts
/// it into a content folder of its own.
///
/// Each step names its files by path, with what they are made from. Only what is older than its sources is
/// made, many at a time. A step is registered by a static object.
class Baking {
public:
    struct Step {
        explicit Step(void (*addFiles)(Baking& baking));
    };

    /// What a step has made out of a JSON file may be loaded in its place. `read` gives none when the built
    /// file is too old. Registered by a static object as well.
    struct StandIn {
        using Read = std::unique_ptr<Asset> (*)(const std::filesystem::path& built);
        StandIn(std::string folder, std::string ending, Read read);
    };
    static std::unique_ptr<Asset> LoadStandIn(const std::string& path);

    Baking(std::filesystem::path sourceFolder, std::filesystem::path target);

    /// Writes the file it is given, which gets to its place when it is complete. It runs on any thread unless
    /// it needs the main one, as drawing does.
    using Make = std::function<void(const std::filesystem::path& file)>;
    void Add(std::string file, std::vector<std::filesystem::path> sources, Make make, bool onMainThread = false);

    /// Runs all steps. False when something could not be made; the log says what.
    bool Run();

    /// The project's own folder, for sources that are code.
    const std::filesystem::path& SourceFolder() const { return sourceFolder; }
    static bool IsFresh(const std::filesystem::path& file, const std::vector<std::filesystem::path>& sources);

private:
    struct File {
        std::filesystem::path path;
        Make make;
        bool onMainThread;
    };
    std::filesystem::path sourceFolder, target;
    std::vector<std::filesystem::path> known;
    std::vector<File> old;
};

}  // namespace Engine
