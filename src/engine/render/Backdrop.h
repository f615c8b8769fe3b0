#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// Fills the screen behind everything else. The shader gets positions in clip space, from -1 to 1.
DrawList::Item Backdrop(const Camera& camera, const Material& material);

}  // namespace Engine
