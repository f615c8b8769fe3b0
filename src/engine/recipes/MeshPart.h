#pragma once
#include "engine/mesh/MeshBuilder.h"

namespace Engine {

/// One shell of a recipe: a closed surface of its own, placed and coloured.
class MeshPart : public Object {
public:
    Vector3 position{0, 0, 0};
    Vector3 rotation{0, 0, 0};
    Vector3 scale{1, 1, 1};
    Color color;
    int material = 0;       // which of the renderer's materials
    int around = 1;         // as many of them stand around the y axis
    bool mirrored = false;  // and each has a twin with the other x
    float crease = 40;      // faces that meet at more degrees than this show an edge

    void Build(Mesh& mesh) const;

protected:
    virtual void Make(MeshBuilder& builder) const = 0;

    REFLECT(MeshPart, Object, position, rotation, scale, color, material, around, mirrored, crease)
};

}  // namespace Engine
