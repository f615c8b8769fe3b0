#pragma once
#include <optional>

#include "engine/base/Math.h"

namespace Engine {

/// The convex hull of some corners with a radius around it, somewhere in the world: what casts and
/// triggers measure between. One corner makes a ball, three a triangle.
struct ConvexShape {
    const Vector3* corners = nullptr;
    int count = 0;
    float radius = 0;
    Vector3 position{0, 0, 0};  // added to each corner
};

/// The gap between two solids. 0 or less: they touch, and then there is no normal.
struct Gap {
    float distance = 0;
    Vector3 normal{0, 0, 0};    // from the second to the first
    Vector3 onFirst, onSecond;  // the nearest points
};
Gap Measure(const ConvexShape& first, const ConvexShape& second);

/// Closer than this counts as touching.
inline constexpr float ContactDistance = 0.001f;

struct Contact {
    float distance = 0;  // that the mover went
    Vector3 point;       // on the target
    Vector3 normal;      // out of the target
};
/// Moves a solid along a direction of length 1 until it touches the target. One that touches it from
/// the start has gone no distance, and the point is the target's nearest to the mover's position.
std::optional<Contact> Sweep(const ConvexShape& mover, const Vector3& direction, float maxDistance, const ConvexShape& target);

}  // namespace Engine
