#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// Fills the picture behind everything else. The shader gets the corners as -1 and 1, and no place.
DrawList::Item Backdrop(const Camera& camera, const Material& material);

}  // namespace Engine
