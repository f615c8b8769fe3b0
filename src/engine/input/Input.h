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
    /// With multi-touch off there is one finger at most. A lifted finger counts for one more frame.
    static int TouchCount();
    static TouchPhase FirstTouchPhase();
    static void SetMultiTouch(bool on);
    /// Whatever the multi-touch switch says: all fingers, and those lifted in this frame.
    static int FingerCount();
    static int EndedFingerCount();

    static bool SecondaryWentDown();
    static float Scroll();
    static bool KeyIsDown(std::string_view name);
    static bool KeyWentDown(std::string_view name);
    /// What was typed in this frame.
    static const std::string& TypedText();

    /// Nobody sees any more of this frame's input. What is still held is back in the next frame.
    static void Reset();

    // For whoever brings the input: takes effect at the start of the next frame. A press and a release
    // each get a frame of their own; what came after them follows in the next one. So a tap that ends
    // within one frame still reaches the game whole.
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

    /// For the frame loop: first of all, so that the user interface finds the new frame's input.
    static void BeginFrame();
};

}  // namespace Engine
