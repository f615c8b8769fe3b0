#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// Pointer, touches and keys of the current frame, from the window or a test. The pointer is the mouse with its left
/// button, or the first finger.
class Input {
public:
    static bool PointerWentDown();
    static bool PointerIsDown();
    static bool PointerWentUp();
    /// In pixels from the lower left corner; still valid in the frame of the release.
    static Vector2 PointerPosition();

    enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };
    /// Number of fingers, at most one if multi-touch is off. Includes those lifted in this frame.
    static int TouchCount();
    static TouchPhase FirstTouchPhase();
    static void SetMultiTouch(bool on);
    /// Like TouchCount, but regardless of the multi-touch setting.
    static int FingerCount();
    static int EndedFingerCount();

    static bool SecondaryWentDown();  // the right mouse button
    static float Scroll();            // of the mouse wheel in lines; positive is up
    /// Keys have names like "A", "Space", "Left" (the arrow) and "Left Shift".
    static bool KeyIsDown(std::string_view name);
    static bool KeyWentDown(std::string_view name);
    /// Text typed in this frame.
    static const std::string& TypedText();

    /// Hides this frame's input from all later calls. Keys and fingers that are still down are back in the next frame.
    static void Reset();
    /// True in the frame after a reset. The user interface, which runs too early to see the reset itself, then ignores touches.
    static bool WasReset();

    // For the window and tests; these take effect at the start of the next frame. A frame has at most one press or
    // release, later events are postponed: so even the quickest tap reaches the game.
    static void Press(const Vector2& position);
    static void Move(const Vector2& position);
    static void Release();
    /// Ends a press without a click, for example if the window loses focus.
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
