/*
 * Turns the cap of a cut into an outline around the section origin's Y axis, and tells how far it
 * reaches from that axis. The constructor converts the vertices and sorts them by angle, and
 * GetExtent relies on that order to find the two neighbours of a direction. Height plays no part
 * in angles or radii.
 */
#include "game/grinding/GrindLimitSection.h"

#include <algorithm>

namespace Mirovane {

GrindLimitSection::GrindLimitSection(Transform& sectionOrigin, const Transform& meshOrigin, std::span<const Vector3> capVertices)
    : sectionOrigin(&sectionOrigin), sortedSectionVertices(CalculateEdgeVertices(sectionOrigin, meshOrigin, capVertices)) {}

std::vector<Vector3> GrindLimitSection::CalculateEdgeVertices(const Transform& sectionOrigin, const Transform& meshOrigin,
                                                              std::span<const Vector3> capVertices) {
    const Matrix4 toHead = sectionOrigin.WorldToLocal() * meshOrigin.LocalToWorld();
    std::vector<Vector3> vertices;
    for (const Vector3& vertex : capVertices) vertices.push_back(TransformPoint(toHead, vertex));
    std::ranges::sort(vertices, CompareVertices);
    return vertices;
}

float GrindLimitSection::GetSectionAngle(const Vector3& vertex) {
    // Negating z makes angles grow from +x towards -z: (0, 0, -1) gives 90, while (0, 0, 1) gives
    // -90 and becomes 270.
    const float angle = Degrees(std::atan2(-vertex.z, vertex.x));
    return angle < 0 ? angle + 360 : angle;
}

float GrindLimitSection::GetExtent(float ccwAngleDeg) const {
    // Written as a negation so that NaN is rejected too.
    if (!(ccwAngleDeg >= 0 && ccwAngleDeg < 360)) throw ArgumentOutOfRangeError("ccwAngleDeg");
    if (sortedSectionVertices.empty()) throw IndexOutOfRangeError("The section has no outline");

    const auto after =
        std::ranges::find_if(sortedSectionVertices, [&](const Vector3& each) { return GetSectionAngle(each) >= ccwAngleDeg; });
    const Vector3& next = after == sortedSectionVertices.end() ? sortedSectionVertices.front() : *after;
    const Vector3& previous = after == sortedSectionVertices.begin() ? sortedSectionVertices.back() : *(after - 1);
    // The edge between the last and the first vertex crosses 0 degrees.
    float from = GetSectionAngle(previous), to = GetSectionAngle(next);
    // With vertices at 10, 120 and 350, an angle of 355 lies between 350 and 370, a quarter of the
    // way; an angle of 5 lies between -10 and 10, three quarters of the way.
    if (after == sortedSectionVertices.end()) to += 360;
    else if (after == sortedSectionVertices.begin()) from -= 360;
    // Interpolates points, not radii, to stay on the straight edge: halfway between (1, 0, 0) and
    // (0, 0, -1) the radius is about 0.71, not 1.
    return GetExtent(to > from ? Lerp(previous, next, (ccwAngleDeg - from) / (to - from)) : next);
}

float GrindLimitSection::GetWidestExtent() const {
    float widest = 0;
    // Vertices suffice, as no point of an edge is farther out than its farther end.
    for (const Vector3& vertex : sortedSectionVertices) widest = std::max(widest, GetExtent(vertex));
    return widest;
}

void GrindLimitSection::ForEachEdgePlane(const Vector3& point, const Delegate<void(const Plane&)>& action) const {
    for (size_t i = 0; i + 1 < sortedSectionVertices.size(); ++i) {
        const Vector3 first = sectionOrigin->TransformPoint(sortedSectionVertices[i]) - point;
        const Vector3 second = sectionOrigin->TransformPoint(sortedSectionVertices[i + 1]) - point;
        action(Plane(glm::cross(first, second), point));
    }
}

}  // namespace Mirovane
