#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// A closed piece of a broken mesh, with its origin at the centre of its bounds.
struct Shard {
    std::shared_ptr<Mesh> mesh;
    Vector3 position;              // of its origin within the whole mesh
    std::vector<Vector3> corners;  // approximate convex hull, for a collider
    float volume = 0;
};

/// Breaks a closed mesh into `count` closed pieces that fill it without gaps: the Voronoi cells of points spread
/// over its surface. Inner faces have the given colour and a sub-mesh of their own, after those of the mesh. The
/// same mesh always breaks in the same way.
std::vector<Shard> Shatter(const Mesh& mesh, int count, const Color& innerColor);

}  // namespace Engine
