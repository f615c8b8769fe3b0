#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Gives an outermost canvas one size whatever the window: the reference size fits in whole, and the
/// canvas grows to fill the rest.
class CanvasScaler : public Component {
public:
    Vector2 referenceSize{1080, 1920};

    REFLECT(CanvasScaler, Component, referenceSize)
};

}  // namespace Engine
