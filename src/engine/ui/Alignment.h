#pragma once
#include "engine/base/Enum.h"
#include "engine/base/Math.h"

namespace Engine {

enum class Alignment { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight };
REFLECT_ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight)

/// The corresponding position in a rectangle, from (0, 0) at the lower left to (1, 1).
inline Vector2 AnchorOf(Alignment alignment) {
    const int index = static_cast<int>(alignment);
    return {static_cast<float>(index % 3) / 2, static_cast<float>(2 - index / 3) / 2};
}

}  // namespace Engine
