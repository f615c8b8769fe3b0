/*
 * Builds a tube's mesh from rings of points along a path, joining each ring to the one before it
 * with a band. The path comes from the coil, from smoothing the given points, or directly from
 * them. An open tube is built in one pass from end to end: hemisphere, body rings, hemisphere,
 * then a lid over each pole. A closed one joins its last ring to its first instead.
 */
#include "engine/recipes/Tube.h"

#include "engine/recipes/SmoothLine.h"

namespace Engine {

void Tube::BuildShell(MeshBuilder& builder) const {
    std::vector<Vector3> line = path;
    if (coil.turns > 0) {
        line.clear();
        const int count = SegmentCount(coil.turns * 16) + 1;
        for (int i = 0; i < count; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(count - 1), angle = 2 * Pi * coil.turns * t;
            const float coilRadius = coil.endRadius < 0 ? coil.radius : Lerp(coil.radius, coil.endRadius, t);
            line.emplace_back(coilRadius * std::cos(angle), -coil.height * t, coilRadius * std::sin(angle));
        }
    } else if (smooth && !line.empty()) {
        line = SmoothLine(line, step, closed);
    }
    if (line.size() < 2) throw FormatError("A tube needs a path");

    // Parallel transport: carry the x axis of the cross-section along the path without twisting it. On a closed
    // path it arrives at an angle to where it started, which is distributed over the path.
    const size_t count = line.size();
    const auto direction = [&](size_t i) {
        if (closed) return Normalized(line[(i + 1) % count] - line[(i + count - 1) % count]);
        return Normalized(line[std::min(i + 1, count - 1)] - line[i > 0 ? i - 1 : 0]);
    };
    std::vector<Vector3> across(count);
    Vector3 side = Normalized(glm::cross(direction(0), std::abs(direction(0).y) < 0.9f ? Up : Right));
    for (size_t i = 0; i < count; ++i) across[i] = side = Normalized(ProjectOnPlane(side, direction(i)));
    // `side` now belongs to the last point. Projecting it onto the first point's plane completes
    // the loop, and the angle left to across[0] is the twist to distribute.
    const float twist = closed ? SignedAngle(Normalized(ProjectOnPlane(side, direction(0))), across[0], direction(0)) : 0;

    std::vector<uint32_t> previous, first, ring;
    const auto addRing = [&](const Vector3& center, size_t i, float ringRadius) {
        ring.clear();
        // A full turn would reach the whole twist exactly at ring 0. With 90 degrees over 4
        // points, the rings turn by 0, 22.5, 45 and 67.5.
        const float correction = twist * static_cast<float>(i) / static_cast<float>(count);
        for (int k = 0; k < sides; ++k) {
            const float angle = 360.0f * static_cast<float>(k) / static_cast<float>(sides) + correction;
            ring.push_back(builder.AddPoint(center + AngleAxis(angle, direction(i)) * across[i] * ringRadius));
        }
        if (previous.empty()) first = ring;
        else builder.AddBand(previous, ring);
        previous = ring;
    };
    const auto radiusAt = [&](size_t i) {
        const float t = static_cast<float>(i) / static_cast<float>(count - 1);
        // 4t(1 - t) is 0 at both ends and 1 halfway: a swell of 0.2 adds 0.15 at t = 0.25.
        return Lerp(radius, endRadius < 0 ? radius : endRadius, t) + swell * 4 * t * (1 - t);
    };
    const int endSteps = std::max(sides / 4, 3);
    const auto addHemisphere = [&](size_t i, float sign) {  // without its pole
        for (int k = 1; k < endSteps; ++k) {
            // The start runs from pole to equator, the end the other way, so rings stay in order
            // along the tube.
            const float angle = Pi / 2 * static_cast<float>(sign < 0 ? k : endSteps - k) / static_cast<float>(endSteps);
            addRing(line[i] + direction(i) * (sign * radiusAt(i) * std::cos(angle)), i, radiusAt(i) * std::sin(angle));
        }
    };
    if (!closed) addHemisphere(0, -1);
    for (size_t i = 0; i < count; ++i) addRing(line[i], i, radiusAt(i));
    if (closed) return builder.AddBand(previous, first);
    addHemisphere(count - 1, 1);
    // Reversed so that the two lids face opposite ways.
    std::reverse(previous.begin(), previous.end());
    builder.AddLid(previous, line.back() + direction(count - 1) * radiusAt(count - 1));
    builder.AddLid(first, line.front() - direction(0) * radiusAt(0));
}

}  // namespace Engine
