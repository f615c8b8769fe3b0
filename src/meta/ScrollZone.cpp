#include "meta/ScrollZone.h"

#include <algorithm>

namespace Modules::Meta {

Engine::Vector3 ScrollZone::ClampInside(const Engine::Vector3& worldPosition) const {
    Engine::Vector3 place = GetTransform().InverseTransformPoint(worldPosition);
    place.x = std::clamp(place.x, centerOffset.x - size.x / 2, centerOffset.x + size.x / 2);
    place.z = std::clamp(place.z, centerOffset.y - size.y / 2, centerOffset.y + size.y / 2);
    return GetTransform().TransformPoint(place);
}

}  // namespace Modules::Meta
