#pragma once

namespace Engine {

/// The desktop window: forwards pointer, keys, focus and size to Input, Program and Screen.
class Window {
public:
    static bool IsOpen();
    /// Processes the events since the last frame. Closing the window quits the program.
    static void PumpEvents();
};

}  // namespace Engine
