#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// Fills the screen behind everything else. The shader gets the corners as -1 and 1, without a transform.
DrawList::Item Backdrop(const Camera& camera, const Material& material);

}  // namespace Engine
