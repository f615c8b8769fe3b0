#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// Bakes ambient occlusion into each vertex's alpha, which darkens creases and joints. Only geometry within
/// `reach` counts.
void BakeOcclusion(Mesh& mesh, float reach = 0.5f);

}  // namespace Engine
