#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// A closed piece of a broken mesh, centred on its own origin.
struct Shard {
    std::shared_ptr<Mesh> mesh;
    Vector3 position;              // of its centre within the whole mesh
    std::vector<Vector3> corners;  // for its collider, relative to the centre
    float volume = 0;
};

/// Breaks a closed mesh into roughly `count` closed pieces that fill it without gaps (Voronoi cells of points
/// spread over the surface). The inner faces come last, in a sub-mesh of their own with the given colour. The
/// same mesh always breaks in the same way.
std::vector<Shard> Shatter(const Mesh& mesh, int count, const Color& inside);

}  // namespace Engine
