#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// Pointer, touches and keys of the current frame, filled by the window or by a test; the game can't tell
/// which. The primary pointer is the left mouse button or the first finger.
class Input {
public:
    static bool PointerWentDown();
    static bool PointerIsDown();
    static bool PointerWentUp();
    /// In pixels from the lower left corner; still valid in the frame of the release.
    static Vector2 PointerPosition();

    enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };
    /// At most one with multi-touch off. A lifted finger still counts in the frame of its release.
    static int TouchCount();
    static TouchPhase FirstTouchPhase();
    static void SetMultiTouch(bool on);
    /// All fingers, regardless of the multi-touch setting, including those lifted in this frame.
    static int FingerCount();
    static int EndedFingerCount();

    static bool SecondaryWentDown();
    static float Scroll();
    static bool KeyIsDown(std::string_view name);
    static bool KeyWentDown(std::string_view name);
    /// Text typed in this frame.
    static const std::string& TypedText();

    /// Hides the rest of this frame's input. Whatever is still held returns in the next frame.
    static void Reset();

    // For input sources: these take effect at the start of the next
    // frame. A press and a release never share a frame; what follows them
    // moves to the next one, so even the quickest tap reaches the game.
    static void Press(const Vector2& position);
    static void Move(const Vector2& position);
    static void Release();
    /// Ends a press where it was: the pointer left, or the window lost focus.
    static void Cancel();
    static void PressSecondary();
    static void ScrollBy(float lines);
    static void KeyDown(std::string_view name);
    static void KeyUp(std::string_view name);
    static void Type(std::string_view text);
    static void SetTouchCount(int fingers);

    /// Called first in the frame loop, so that the user interface sees the new frame's input.
    static void BeginFrame();
};

}  // namespace Engine
