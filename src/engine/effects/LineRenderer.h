#pragma once
#include "engine/effects/Ribbon.h"

namespace Engine {

/// A ribbon through given points.
class LineRenderer final : public Ribbon {
public:
    std::vector<Vector3> points;
    bool inWorld = false;  // the points are in world space; otherwise they move with the object

protected:
    void GetPath(std::vector<Point>& path) const override;

    REFLECT(LineRenderer, Ribbon, points, inWorld)
};

}  // namespace Engine
