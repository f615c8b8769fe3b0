#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// The finger, the mouse and the keys of one frame. A window fills it, or a test; the game cannot
/// tell which. The primary pointer is the left button or the first finger.
class Input {
public:
    static bool PointerWentDown();
    static bool PointerIsDown();
    static bool PointerWentUp();
    /// Pixels from the lower left corner; still valid in the frame of the release.
    static Vector2 PointerPosition();

    enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };
    /// With multi-touch off there is one finger at most.
    static int TouchCount();
    static TouchPhase FirstTouchPhase();
    static void SetMultiTouch(bool on);

    static bool SecondaryWentDown();
    static float Scroll();
    static bool KeyIsDown(std::string_view name);
    static bool KeyWentDown(std::string_view name);
    /// What was typed in this frame.
    static const std::string& TypedText();

    /// Forgets what this frame brought.
    static void Reset();

    // For whoever brings the input: takes effect at the start of the next frame. Each press reaches
    // the game as a press even when it ends before that frame does; then the release follows one
    // frame later.
    static void Press(const Vector2& position);
    static void Move(const Vector2& position);
    static void Release();
    /// The pointer left, or the window lost its focus: ends a press where it was.
    static void Cancel();
    static void PressSecondary();
    static void ScrollBy(float lines);
    static void KeyDown(std::string_view name);
    static void KeyUp(std::string_view name);
    static void Type(std::string_view text);
    static void SetTouchCount(int fingers);
};

}  // namespace Engine
