#pragma once
#include "engine/scene/SceneObject.h"

/// On a camera: while it renders, shaders can read the depth of all solid objects from _Depth, from 0 to 1.
class CamDepth final : public Engine::Component {
    REFLECT(CamDepth, Engine::Component)
};
