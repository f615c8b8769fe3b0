#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Event.h"

namespace Engine {

/// The running program: whether it has focus, is minimised or quits, and general information.
class Program {
public:
    /// Raised by the window or a test, on the main thread between frames.
    static Event<bool>& FocusChanged();      // true if gained
    static Event<bool>& MinimisedChanged();  // true when minimised or hidden
    static Event<>& Quitting();
    /// Raised after the events above if the program might be killed next: save everything now. Preferences are written
    /// by this event, too, so set them in the events above.
    static Event<>& Saving();
    static void SetFocus(bool focused);
    static void SetMinimised(bool minimised);
    /// While minimised there are no frames. Pausing the game is something else: see Time::SetScale.
    static bool IsMinimised();
    static bool HasFocus();

    /// Ends the program after the current frame.
    static void Quit(int exitCode = 0);
    static bool IsQuitting();
    static int ExitCode();

    static bool IsDevelopmentBuild();
    static void SetDevelopmentBuild(bool value);
    static const std::string& Version();
    /// The name in the window's title and in notifications.
    static const std::string& ProductName();
    /// For other games: call it first in main(), since the default data folder is also named after it.
    static void SetProductName(std::string name);

    /// The folder for all saved data; created if missing. Nothing is written next to the program.
    static const std::filesystem::path& DataFolder();
    static void SetDataFolder(std::filesystem::path folder);

    /// Registers a function to run once before the first scene, in no particular order; use a static object.
    /// Tests run these again at every start.
    struct AtLoad {
        explicit AtLoad(void (*run)());
    };
    static void RunAtLoad();
};

}  // namespace Engine
