/*
 * Computes points on Bezier curves as weighted sums of the end points and pivots, where the
 * weights add up to 1 for each t. The curve functions pass one of the point functions to Sample,
 * which evaluates it at even steps of t. Special cases fall back to the next simpler curve.
 */
#include "framework/math/Bezier.h"

namespace Modules {

using Engine::Vector3;

// Starts at i = 1, so 4 points give t = 0.25, 0.5, 0.75 and 1. A count of 0 or less gives an empty
// list.
template <class Point>
static std::vector<Vector3> Sample(int pointsCount, Point&& point) {
    std::vector<Vector3> points;
    for (int i = 1; i <= pointsCount; ++i) points.push_back(point(static_cast<float>(i) / static_cast<float>(pointsCount)));
    return points;
}

Vector3 Bezier::GetQuadraticPoint(const Vector3& start, const Vector3& end, const Vector3& pivot, float t) {
    const float s = 1 - t;
    return s * s * start + 2 * s * t * pivot + t * t * end;
}

Vector3 Bezier::GetCubicPoint(const Vector3& start, const Vector3& end, const Vector3& pivot1, const Vector3& pivot2, float t) {
    const float s = 1 - t;
    return s * s * s * start + 3 * s * s * t * pivot1 + 3 * s * t * t * pivot2 + t * t * t * end;
}

std::vector<Vector3> Bezier::GetLinearCurve(const Vector3& start, const Vector3& end, int pointsCount) {
    return Sample(pointsCount, [&](float t) { return GetLinearPoint(start, end, t); });
}

std::vector<Vector3> Bezier::GetQuadraticCurve(const Vector3& start, const Vector3& end, const Vector3& pivot, int pointsCount) {
    return Sample(pointsCount, [&](float t) { return GetQuadraticPoint(start, end, pivot, t); });
}

std::vector<Vector3> Bezier::GetQuadraticCurve(const Vector3& start, const Vector3& end, float curviness, int pointsCount) {
    const Vector3 middle = start + (end - start) / 2.0f;
    const float dx = middle.x - end.x, dy = middle.y - end.y;
    const float length = std::sqrt(dx * dx + dy * dy);
    // The length ignores z, so it is also 0 if the ends differ only in z; the division below needs
    // this check.
    if (curviness == 0 || length == 0) return GetLinearCurve(start, end, pointsCount);  // a straight line
    // The pivot lies at a right angle to the line, curviness times half the distance from its
    // middle. From (0, 0, 0) to (4, 0, 0) with curviness 1, dx is -2 and k is 1, so the pivot is
    // (2, -2, 0) and the curve passes through (2, -1, 0).
    const float k = glm::distance(start, end) / 2 * curviness / length;
    return GetQuadraticCurve(start, end, Vector3(middle.x - k * dy, middle.y + k * dx, 0), pointsCount);
}

std::vector<Vector3> Bezier::GetCubicCurve(const Vector3& start, const Vector3& end, const Vector3& pivot1, const Vector3& pivot2,
                                           int pointsCount) {
    if (Engine::Approximately(pivot1, pivot2)) return GetQuadraticCurve(start, end, pivot1, pointsCount);
    return Sample(pointsCount, [&](float t) { return GetCubicPoint(start, end, pivot1, pivot2, t); });
}

}  // namespace Modules
