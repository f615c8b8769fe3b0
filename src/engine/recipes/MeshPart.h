#pragma once
#include "engine/mesh/MeshBuilder.h"

namespace Engine {

/// One part of a recipe: a closed surface with its own position and colour.
class MeshPart : public Object {
public:
    Vector3 position{0, 0, 0};
    Vector3 rotation{0, 0, 0};
    Vector3 scale{1, 1, 1};
    Color color;
    int material = 0;       // index into the renderer's materials
    int around = 1;         // number of copies around the y axis
    bool mirrored = false;  // adds a copy mirrored in x
    float crease = 40;      // faces that meet at a larger angle show an edge

    void Build(Mesh& mesh) const;

protected:
    virtual void Make(MeshBuilder& builder) const = 0;

    REFLECT(MeshPart, Object, position, rotation, scale, color, material, around, mirrored, crease)
};

}  // namespace Engine
