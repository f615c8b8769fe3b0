#pragma once
#include <span>

#include "game/base/Game.h"

namespace Mirovane {

/// The outline of a body at its limit, seen along its length.
///
/// Angles run counterclockwise from the body's right axis, in degrees.
class GrindLimitSection final : public Object {
public:
    /// The outline comes in the space of the piece that it was cut from, and stays in that of the head.
    GrindLimitSection(Transform& sectionOrigin, const Transform& meshOrigin, std::span<const Vector3> capVertices);

    /// How far the body reaches from its axis in a direction, 0 to below 360.
    float GetExtent(float ccwAngleDeg) const;
    /// The furthest in any direction: that counts for what spins.
    float GetWidestExtent() const;
    static float GetExtent(const Vector3& vertex) { return glm::length(Vector2(vertex.x, vertex.z)); }
    static float GetSectionAngle(const Vector3& vertex);
    static bool CompareVertices(const Vector3& a, const Vector3& b) { return GetSectionAngle(a) < GetSectionAngle(b); }

    /// Calls with the plane through a point and each piece of the outline, in the world.
    void ForEachEdgePlane(const Vector3& point, const Delegate<void(const Plane&)>& action) const;

private:
    Ref<Transform> sectionOrigin;
    std::vector<Vector3> sortedSectionVertices;
};

}  // namespace Mirovane
