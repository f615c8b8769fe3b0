/*
 * Clamps a point in the object's local space, so the rectangle moves and turns with it.
 */
#include "meta/ScrollZone.h"

#include <algorithm>

namespace Modules::Meta {

Engine::Vector3 ScrollZone::ClampInside(const Engine::Vector3& worldPosition) const {
    Engine::Vector3 position = GetTransform().InverseTransformPoint(worldPosition);
    position.x = std::clamp(position.x, centerOffset.x - size.x / 2, centerOffset.x + size.x / 2);
    // The fields' y is the local z: center 2 and size 6 allow -1 to 5.
    position.z = std::clamp(position.z, centerOffset.y - size.y / 2, centerOffset.y + size.y / 2);
    return GetTransform().TransformPoint(position);
}

}  // namespace Modules::Meta
