#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// Rounds up a number of line segments. Throws if it is so large that the recipe must contain a mistake.
inline int SegmentCount(float exact) {
    if (!(exact < 10'000)) throw FormatError("A line has too many segments: its step is too small");
    return static_cast<int>(std::ceil(exact));
}

/// Appends a cubic Hermite spline through the points, without its last point. If the points are on a circle, so is
/// the curve.
template <class V>
void AppendCurve(const std::vector<V>& points, bool closed, float step, std::vector<V>& line) {
    const size_t count = points.size(), pieces = closed ? count : count - 1;  // a piece joins two neighbouring points
    if (pieces == 0) return;
    std::vector<V> directions(pieces), tangents(count);
    std::vector<float> lengths(pieces);
    for (size_t i = 0; i < pieces; ++i) {
        const V segment = points[(i + 1) % count] - points[i];
        lengths[i] = glm::length(segment);
        directions[i] = segment / lengths[i];
    }
    for (size_t i = closed ? 0 : 1; i < pieces; ++i) {
        const size_t before = (i + pieces - 1) % pieces;
        const V sum = directions[before] * lengths[i] + directions[i] * lengths[before];
        tangents[i] = glm::length(sum) > 1e-6f ? glm::normalize(sum) : directions[i];
    }
    if (!closed) {  // the first and last piece become symmetrical arcs
        const auto mirror = [](const V& tangent, const V& segment) { return segment * (2 * glm::dot(tangent, segment)) - tangent; };
        tangents[0] = pieces > 1 ? mirror(tangents[1], directions[0]) : directions[0];
        tangents[pieces] = pieces > 1 ? mirror(tangents[pieces - 1], directions[pieces - 1]) : directions[0];
    }
    for (size_t i = 0; i < pieces; ++i) {
        const V a = points[i], b = points[(i + 1) % count], out = tangents[i], in = tangents[(i + 1) % count];
        const float cosine = std::clamp(glm::dot(out, in), -0.5f, 1.0f), length = lengths[i];
        // The tangents are those of a circular arc, but limited beside short pieces, to avoid overshooting.
        const float full = length * 2 / (1 + std::sqrt((1 + cosine) / 2));
        const size_t before = closed || i > 0 ? (i + pieces - 1) % pieces : std::min<size_t>(1, pieces - 1);
        const size_t after = closed || i + 1 < pieces ? (i + 1) % pieces : before;
        const V start = out * std::min(full, 2.5f * lengths[before]), stop = in * std::min(full, 2.5f * lengths[after]);
        const auto steps = SegmentCount(std::max(length / step, std::acos(cosine) / 0.25f));
        for (int k = 0; k < steps; ++k) {
            const float t = static_cast<float>(k) / static_cast<float>(steps), u = 1 - t;
            line.push_back(a * (u * u * (1 + 2 * t)) + start * (t * u * u) - stop * (t * t * u) + b * (t * t * (3 - 2 * t)));
        }
    }
}

/// A smooth curve through the points, with a corner wherever a point is given twice. `step` is the maximum length of
/// its segments.
template <class V>
std::vector<V> SmoothLine(std::vector<V> points, float step, bool closed = false) {
    std::vector<V> line, run;  // run: the points since the last corner
    bool hasCorner = false;
    // A closed curve with corners is an open one that starts and ends at a corner.
    for (size_t i = 0; closed && i < points.size() && !hasCorner; ++i) {
        const size_t next = (i + 1) % points.size();
        hasCorner = points[i] == points[next];
        if (hasCorner) std::rotate(points.begin(), points.begin() + static_cast<std::ptrdiff_t>(next), points.end());
    }
    for (const V& point : points) {
        if (!run.empty() && run.back() == point) {
            AppendCurve(run, false, step, line);
            run.clear();
        }
        run.push_back(point);
    }
    AppendCurve(run, closed && !hasCorner, step, line);
    if (!closed) line.push_back(points.back());
    return line;
}

}  // namespace Engine
