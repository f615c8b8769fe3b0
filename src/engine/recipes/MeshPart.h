#pragma once
#include "engine/mesh/MeshBuilder.h"

namespace Engine {

/// One part of a recipe: a closed shell with a position and colour of its own.
class MeshPart : public Object {
public:
    Vector3 position{0, 0, 0};
    Vector3 rotation{0, 0, 0};
    Vector3 scale{1, 1, 1};
    Color color;
    int material = 0;       // index into the renderer's materials
    int around = 1;         // number of copies around the y axis
    bool mirrored = false;  // adds a copy mirrored in x
    float crease = 40;      // in degrees; sharper edges aren't smoothed

    /// Adds the part with all its copies to the mesh.
    void Build(Mesh& mesh) const;

protected:
    /// Adds the faces of one copy, not yet transformed.
    virtual void BuildShell(MeshBuilder& builder) const = 0;

    REFLECT(MeshPart, Object, position, rotation, scale, color, material, around, mirrored, crease)
};

}  // namespace Engine
