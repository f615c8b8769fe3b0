#pragma once
#include "engine/scene/SceneObject.h"

/// On a camera: its shaders can read the depth of all solid objects, from 0 to 1, from the texture _Depth.
class CamDepth final : public Engine::Component {
    REFLECT(CamDepth, Engine::Component)
};
