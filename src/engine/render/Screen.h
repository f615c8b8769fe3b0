#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {

/// The window's size, or that of the off-screen image without a window. In pixels; never 0.
class Screen {
public:
    static int Width();
    static int Height();
    /// The area not covered by notches or rounded corners.
    static Rect SafeArea();
    static Event<>& Resized();

    /// Called by the window when it is resized, and by tests.
    static void SetSize(int width, int height);
    static void SetSafeArea(const Rect& area);
};

}  // namespace Engine
