#pragma once
#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A tube along a path, with hemispherical ends. It can also be a closed ring, or a coil around the y axis.
class Tube : public MeshPart {
public:
    /// A helix that starts at the top. Replaces the path if it has any turns.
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
    float swell = 0;       // added to the radius halfway
    float step = 0.12f;    // maximum length of a smooth path's segments
    int sides = 16;

protected:
    void BuildShell(MeshBuilder& builder) const override;

    REFLECT(Tube, MeshPart, path, coil, smooth, closed, radius, endRadius, swell, step, sides)
};

}  // namespace Engine
