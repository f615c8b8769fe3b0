#pragma once
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// On a camera with ClearMode::Skybox: the material of its background.
class Skybox : public Component {
public:
    Ref<Material> material;
    REFLECT(Skybox, Component, material)
};

}  // namespace Engine
