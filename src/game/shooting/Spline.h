#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// A smooth line through its points, given in its own space. Written in templates; a parameter runs from 0 to 1.
class Spline final : public Component {
public:
    /// Measures it again, after its points or its place have changed.
    void Refresh();

    float Length() const { return lengths.empty() ? 0 : lengths.back(); }  // in the world
    /// Distances outside the line count as its ends.
    float DistanceToParameter(float distance) const;
    Vector3 GetPoint(float parameter) const;           // in the world
    Quaternion GetOrientation(float parameter) const;  // forward along the line

protected:
    void OnWake() override { Refresh(); }

private:
    static constexpr int StepsPerSpan = 24;
    struct LinePoint {
        Vector3 point, tangent;
    };
    LinePoint At(float parameter) const;

    std::vector<Vector3> points;
    std::vector<float> lengths;  // up to the end of each step

    REFLECT(Spline, Component, points)
};

}  // namespace Mirovane
