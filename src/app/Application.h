#pragma once
#include <filesystem>
#include <optional>
#include <string>

#include "engine/store/FolderLock.h"

namespace Engine {

/// The game as a program: the same object behind the window and behind the tests' simulated finger.
class Application {
public:
    struct Options {
        std::optional<std::filesystem::path> dataFolder;
        std::optional<uint64_t> seed;
        int width = 540, height = 960;
        bool mute = false;
        bool interstitials = false;
        bool developer = false;  // a development build
        bool help = false;
        std::string scene = "Scenes/Start";  // the template that everything begins with

        /// Reads the command line; an argument error says what is wrong with it.
        static Options Parse(int argc, const char* const* argv);
        static std::string Help();
    };

    /// Opens the window unless the clock is driven, and wakes the start scene.
    explicit Application(const Options& options);
    ~Application();
    Application(const Application&) = delete;
    Application& operator=(const Application&) = delete;

    /// One frame without drawing.
    void Step(double seconds);
    /// Frames at sixty a second until the program quits; gives its exit code.
    int Run();

private:
    std::optional<FolderLock> dataFolder;
};

}  // namespace Engine
