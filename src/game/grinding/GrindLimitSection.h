#pragma once
#include <span>

#include "game/base/Game.h"

namespace Mirovane {

/// The cross-section of a body at its limit.
///
/// Angles are counterclockwise from the body's right axis, in degrees.
class GrindLimitSection final : public Object {
public:
    /// The cap's vertices are given relative to the piece it was cut from, and stored relative to the head.
    GrindLimitSection(Transform& sectionOrigin, const Transform& meshOrigin, std::span<const Vector3> capVertices);

    /// The body's radius in a direction, 0 to below 360.
    float GetExtent(float ccwAngleDeg) const;
    /// The largest radius, which matters for a spinning body.
    float GetWidestExtent() const;
    static float GetExtent(const Vector3& vertex) { return glm::length(Vector2(vertex.x, vertex.z)); }
    static float GetSectionAngle(const Vector3& vertex);
    static bool CompareVertices(const Vector3& a, const Vector3& b) { return GetSectionAngle(a) < GetSectionAngle(b); }

    /// The cap's vertices relative to the head, sorted by angle.
    static std::vector<Vector3> CalculateEdgeVertices(const Transform& sectionOrigin, const Transform& meshOrigin,
                                                      std::span<const Vector3> capVertices);
    /// Calls back with a plane (in world space) through the point and each edge of the section, except the one
    /// between the last and the first vertex. Currently unused.
    void ForEachEdgePlane(const Vector3& point, const Delegate<void(const Plane&)>& action) const;

private:
    Ref<Transform> sectionOrigin;
    std::vector<Vector3> sortedSectionVertices;
};

}  // namespace Mirovane
