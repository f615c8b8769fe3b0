#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// A cubic B-spline: it bends smoothly, so it passes near its points, but only through the first and the last one. They are
/// in local space and set in templates; parameters run from 0 to 1.
class Spline final : public Component {
public:
    /// Must be called after its points or its transform have changed.
    void Refresh();

    float Length() const { return lengths.empty() ? 0 : lengths.back(); }  // in world units
    /// The parameter at this distance along the curve. Distances beyond the ends are clamped.
    float DistanceToParameter(float distance) const;
    Vector3 GetPoint(float parameter) const;           // in world space
    Quaternion GetOrientation(float parameter) const;  // facing along the curve

protected:
    void OnWake() override { Refresh(); }

private:
    static constexpr int StepsPerSpan = 24;
    struct LinePoint {
        Vector3 point, tangent;
    };
    LinePoint At(float parameter) const;

    std::vector<Vector3> points;
    std::vector<float> lengths;  // arc length from the start to each step

    REFLECT(Spline, Component, points)
};

}  // namespace Mirovane
