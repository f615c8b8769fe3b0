#pragma once
#include "engine/mesh/Mesh.h"

namespace Engine {

/// Writes into the alpha of each vertex how much of the light from everywhere reaches it, so that creases
/// and joints are darker. Only what stands nearer than the reach takes light away.
void BakeOcclusion(Mesh& mesh, float reach = 0.5f);

}  // namespace Engine
