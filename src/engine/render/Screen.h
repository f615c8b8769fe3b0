#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {

/// The window, or the picture in memory that stands for it. Sizes are in pixels and never 0.
class Screen {
public:
    static int Width();
    static int Height();
    /// The part that no rounding or notch covers.
    static Rect SafeArea();
    static Event<>& Resized();

    /// For the application and tests: a size without a window.
    static void SetSize(int width, int height);
    static void SetSafeArea(const Rect& area);
};

}  // namespace Engine
