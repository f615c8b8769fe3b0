#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {

/// The window, or the off-screen image in its place. Sizes are in pixels and never 0.
class Screen {
public:
    static int Width();
    static int Height();
    /// The area not covered by notches or rounded corners.
    static Rect SafeArea();
    static Event<>& Resized();

    /// For the application and tests: sets the size without a window.
    static void SetSize(int width, int height);
    static void SetSafeArea(const Rect& area);
};

}  // namespace Engine
