#pragma once
#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A mesh described by its parts. The build compiles it; only files changed since then are built on loading.
///
///     { "class": "Engine.MeshRecipe", "parts": [
///         { "class": "Engine.Lathe", "profile": [[0.45, 0], [0.5, -0.5], [0.48, -3]], "color": "#8A5434", "lidMaterial": 1 },
///         { "class": "Engine.Ball", "radius": 0.1, "position": [0, -1, 0.5], "color": "#FFFFFF", "mirrored": true } ] }
///
/// Every part is a closed shell; parts may intersect. A variant starts with a copy of another mesh and can
/// replace its colours: { "base": "Meshes/Shield", "recolor": { "#FFC93C": "#C9D2E4" } }
class MeshRecipe : public Mesh {
public:
    Ref<Mesh> base;
    OrderedMap<std::string, Color> recolor;
    std::vector<std::shared_ptr<MeshPart>> parts;
    Vector3 rotation{0, 0, 0};  // of the whole mesh
    float length = 0;           // if set, the mesh is moved and stretched along y to reach from 0 down to -length

    void Build();

protected:
    void OnLoaded() override { Build(); }

    REFLECT(MeshRecipe, Mesh, base, recolor, parts, rotation, length)
};

}  // namespace Engine
