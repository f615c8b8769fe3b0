#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Clips everything below it to its own rectangle, for drawing and for touches.
class RectMask : public CanvasElement {
    REFLECT(RectMask, CanvasElement)
};

}  // namespace Engine
