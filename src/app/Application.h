#pragma once
#include <filesystem>
#include <optional>
#include <string>

#include "engine/store/FolderLock.h"

namespace Engine {

/// The game as a program. Used by main() and by tests that run the whole game.
class Application {
public:
    struct Options {
        std::optional<std::filesystem::path> dataFolder;
        std::optional<uint64_t> seed;
        int width = 540, height = 960;
        bool fitsDisplay = true;  // unless the player has chosen a size
        bool mute = false;
        bool interstitials = false;
        bool developer = false;  // a development build
        bool help = false;
        std::string scene = "Scenes/Start";  // the template of the first scene

        /// Parses the command line. Throws an ArgumentError if it is invalid.
        static Options Parse(int argc, const char* const* argv);
        static std::string Help();
    };

    /// Configures the allocator for the whole process. Call it first in main(), before there are other threads.
    static void ConfigureMemory();

    /// Opens the window, unless the clock is driven, and loads the start scene. Call Resources::SetFolders first.
    explicit Application(const Options& options);
    ~Application();
    Application(const Application&) = delete;
    Application& operator=(const Application&) = delete;

    /// Runs one frame without rendering.
    void Step(double seconds);
    /// Runs at 60 frames per second until the program quits; returns its exit code.
    int Run();

private:
    std::optional<FolderLock> dataFolder;
};

}  // namespace Engine
