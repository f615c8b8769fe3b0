#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// One closed piece of a broken mesh, around its own middle.
struct Shard {
    std::shared_ptr<Mesh> mesh;
    Vector3 position;              // of its middle in the whole mesh
    std::vector<Vector3> corners;  // for its collider, around its middle
    float volume = 0;
};

/// Breaks a closed mesh into about as many closed pieces as asked for, which fill it without gaps. Each
/// is what lies nearest to one of some points spread over the surface. The faces inside come last, as a
/// sub-mesh of their own in the given colour. The same mesh always breaks in the same way.
std::vector<Shard> Shatter(const Mesh& mesh, int count, const Color& inside);

}  // namespace Engine
