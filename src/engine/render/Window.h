#pragma once

namespace Engine {

/// The desktop window: brings pointer, keys, focus and size to Input, Program and Screen.
class Window {
public:
    static bool IsOpen();
    /// Takes in what happened since the last frame. Closing the window quits the program.
    static void PumpEvents();
};

}  // namespace Engine
