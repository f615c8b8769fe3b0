#pragma once
#include <optional>

#include "engine/base/Math.h"

namespace Engine {

/// The convex hull of some points, inflated by a radius. Casts and trigger checks work with these, in world
/// space. One point makes a sphere, three a triangle.
struct ConvexShape {
    const Vector3* corners = nullptr;
    int count = 0;
    float radius = 0;
    Vector3 position{0, 0, 0};  // added to each corner
};

/// The distance between two shapes; 0 or less if they overlap. If their hulls overlap even without the radius,
/// the normal is zero and there are no closest points.
struct Gap {
    float distance = 0;
    Vector3 normal{0, 0, 0};    // from the second to the first
    Vector3 onFirst, onSecond;  // the closest points
};
Gap MeasureGap(const ConvexShape& first, const ConvexShape& second);

/// Shapes that are closer than this count as touching.
inline constexpr float ContactDistance = 0.001f;

/// Where a moving shape touches a target.
struct Contact {
    float distance = 0;  // travelled by the mover
    Vector3 point;       // on the target
    Vector3 normal;      // points away from the target
};
/// Moves a shape along a unit direction until it touches the target; nullopt if it doesn't. If they touch from
/// the start, the distance is 0, and the point is the one on the target closest to the mover's position.
std::optional<Contact> Sweep(const ConvexShape& mover, const Vector3& direction, float maxDistance, const ConvexShape& target);

}  // namespace Engine
