#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Event.h"

namespace Engine {

/// The running program: its life as the desktop sees it, and what there is to know about it.
class Program {
public:
    /// Raised by the window or a test, on the main thread between two frames.
    static Event<bool>& FocusChanged();  // true when it was gained
    static Event<bool>& Paused();        // true when minimised or hidden
    static Event<>& Quitting();
    /// Raised after the last handler of these when the game may not come back: what it holds goes to the disk.
    static Event<>& Saving();
    static void SetFocus(bool focused);
    static void SetPaused(bool paused);
    static bool IsPaused();
    static bool HasFocus();

    /// Ends the program after the current frame.
    static void Quit(int exitCode = 0);
    static bool IsQuitting();
    static int ExitCode();

    static bool IsDevelopmentBuild();
    static void SetDevelopmentBuild(bool value);
    static const std::string& Version();
    static const std::string& ProductName();

    /// Where all state goes; made when it is not there. Nothing is written beside the program.
    static const std::filesystem::path& DataFolder();
    static void SetDataFolder(std::filesystem::path folder);

    /// Functions that run once before the first scene, without a promised order among them:
    /// registered by a static object. Each fresh start of a test runs them again.
    struct AtLoad {
        explicit AtLoad(void (*run)());
    };
    static void RunAtLoad();
};

}  // namespace Engine
