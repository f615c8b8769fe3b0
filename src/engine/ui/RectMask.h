#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Shows nothing below it outside its own rectangle, and takes no touches there.
class RectMask : public CanvasElement {
    REFLECT(RectMask, CanvasElement)
};

}  // namespace Engine
