#pragma once
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// A background drawn in place of the plain colour, on the camera's object.
class Skybox : public Component {
public:
    Ref<Material> material;
    REFLECT(Skybox, Component, material)
};

}  // namespace Engine
