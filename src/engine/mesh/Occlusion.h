#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// Bakes ambient occlusion into each vertex's alpha, which darkens creases and joints.
/// Geometry farther away than `maxDistance` is ignored.
void BakeOcclusion(Mesh& mesh, float maxDistance = 0.5f);

}  // namespace Engine
