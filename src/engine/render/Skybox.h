#pragma once
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// On a camera: a background drawn instead of the plain colour.
class Skybox : public Component {
public:
    Ref<Material> material;
    REFLECT(Skybox, Component, material)
};

}  // namespace Engine
