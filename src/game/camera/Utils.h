#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"

namespace Mirovane::Utils {

/// The distance from the camera at which an object of this width fills the width of the screen.
inline float GetDistanceToIncludeBoundsWidth(const Camera& camera, float boundsWidth) {
    const float angle = std::atan(std::tan(Radians(camera.fieldOfView) * 0.5f) * camera.Aspect());
    return boundsWidth * 0.5f / std::tan(angle);
}

}  // namespace Mirovane::Utils
