/*
 * Evaluates a smooth curve through space and lets callers move along it by distance. At computes
 * position and tangent in local space, and Refresh samples it in world space into a table of
 * running lengths, which DistanceToParameter searches.
 */
#include "game/shooting/Spline.h"

#include <algorithm>

namespace Mirovane {

Spline::LinePoint Spline::At(float parameter) const {
    const int spans = static_cast<int>(points.size()) - 1;
    if (spans < 1) throw InvalidOperationError("A spline needs at least two points");
    const float position = Clamp01(parameter) * static_cast<float>(spans);
    // With 4 points there are 3 spans, and parameter 0.5 gives position 1.5, so span 1 and t 0.5.
    // Parameter 1 gives position 3, which must stay in span 2 with t 1.
    const int span = std::min(static_cast<int>(position), spans - 1);
    const float t = position - static_cast<float>(span);
    // Extrapolates beyond the ends.
    const auto point = [&](int i) {
        const size_t last = points.size() - 1;
        // Mirroring the neighbour makes the curve start exactly at the first point: (2p0 - p1 +
        // 4p0 + p1) / 6 = p0. The other end works the same way.
        if (i < 0) return points[0] * 2.0f - points[1];
        if (i > spans) return points[last] * 2.0f - points[last - 1];
        return points[static_cast<size_t>(i)];
    };
    const Vector3 a = point(span - 1), b = point(span), c = point(span + 1), d = point(span + 2);
    const Vector3 slope = (c - a) * 0.5f, bend = a - b * 2.0f + c, change = d - a + (b - c) * 3.0f;
    return {(a + b * 4.0f + c) / 6.0f + slope * t + bend * (t * t / 2) + change * (t * t * t / 6), slope + bend * t + change * (t * t / 2)};
}

void Spline::Refresh() {
    // With fewer than two points there are no steps, so At isn't called and the length is 0.
    const int steps = std::max(static_cast<int>(points.size()) - 1, 0) * StepsPerSpan;
    lengths.assign(1, 0);
    for (int i = 1; i <= steps; ++i) {
        const auto parameter = [&](int step) { return static_cast<float>(step) / static_cast<float>(steps); };
        lengths.push_back(lengths.back() + glm::distance(GetPoint(parameter(i - 1)), GetPoint(parameter(i))));
    }
}

float Spline::DistanceToParameter(float distance) const {
    if (distance <= 0 || lengths.size() < 2) return 0;
    if (distance >= lengths.back()) return 1;
    // The checks above guarantee an entry on both sides. With lengths 0, 2, 5 and distance 3, next
    // is entry 2, step is 1, and the result is (1 + 1/3) / 2, about 0.67.
    const auto next = std::upper_bound(lengths.begin(), lengths.end(), distance);
    const auto step = static_cast<float>(next - lengths.begin() - 1);
    return (step + InverseLerp(*(next - 1), *next, distance)) / static_cast<float>(lengths.size() - 1);
}

Vector3 Spline::GetPoint(float parameter) const { return GetTransform().TransformPoint(At(parameter).point); }

Quaternion Spline::GetOrientation(float parameter) const { return LookRotation(GetTransform().TransformVector(At(parameter).tangent)); }

}  // namespace Mirovane
