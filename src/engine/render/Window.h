#pragma once

namespace Engine {

class Texture;

/// The desktop window: forwards pointer, keys, focus and size to Input, Program and Screen.
class Window {
public:
    static bool IsOpen();
    /// For the title bar and the taskbar.
    static void SetIcon(const Texture& image);
    /// Processes the events since the last frame. Closing the window quits the program.
    static void PumpEvents();
};

}  // namespace Engine
