#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Keeps an outermost canvas at the same size in any window: the reference size always fits, and the canvas
/// grows to fill the rest.
class CanvasScaler : public Component {
public:
    Vector2 referenceSize{1080, 1920};

    REFLECT(CanvasScaler, Component, referenceSize)
};

}  // namespace Engine
