#pragma once
#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A round rod along a path, with round ends. It can close to a ring, or wind around the y axis as a coil.
class Tube : public MeshPart {
public:
    struct Coil {
        float radius = 0.3f;
        float height = 1;
        float turns = 0;
        float endRadius = -1;  // defaults to `radius`
        REFLECT_RECORD(Coil, radius, height, turns, endRadius)
    };

    std::vector<Vector3> path;
    Coil coil;
    bool smooth = true;
    bool closed = false;
    float radius = 0.1f;
    float endRadius = -1;  // defaults to `radius`
    float swell = 0;       // extra thickness halfway
    float step = 0.12f;
    int sides = 16;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Tube, MeshPart, path, coil, smooth, closed, radius, endRadius, swell, step, sides)
};

}  // namespace Engine
