#pragma once
#include "engine/base/Math.h"

namespace Modules {

/// Points on lines and curves. The functions that return a whole curve include its end, but not its start.
class Bezier {
public:
    using Vector3 = Engine::Vector3;

    static Vector3 GetLinearPoint(const Vector3& start, const Vector3& end, float t) { return start + t * (end - start); }
    static Vector3 GetQuadraticPoint(const Vector3& start, const Vector3& end, const Vector3& pivot, float t);
    static Vector3 GetCubicPoint(const Vector3& start, const Vector3& end, const Vector3& pivot1, const Vector3& pivot2, float t);

    static std::vector<Vector3> GetLinearCurve(const Vector3& start, const Vector3& end, int pointsCount);
    static std::vector<Vector3> GetQuadraticCurve(const Vector3& start, const Vector3& end, const Vector3& pivot, int pointsCount);
    /// Curves to one side in the x-y plane; negative curviness curves to the other.
    static std::vector<Vector3> GetQuadraticCurve(const Vector3& start, const Vector3& end, float curviness, int pointsCount);
    static std::vector<Vector3> GetCubicCurve(const Vector3& start, const Vector3& end, const Vector3& pivot1, const Vector3& pivot2,
                                              int pointsCount);
};

}  // namespace Modules
