#pragma once
#include "engine/scene/SceneObject.h"

/// Beside a camera: while it draws, shaders know as _Depth how far all bodies are, from 0 to 1.
class CamDepth final : public Engine::Component {
    REFLECT(CamDepth, Engine::Component)
};
