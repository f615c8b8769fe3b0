#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// Something that can be tapped for a closer look, with the camera position for it.
class FreeLookTarget final : public Engine::Component {
public:
    const Engine::Ref<Engine::Transform>& Anchor() const { return anchor; }

private:
    Engine::Ref<Engine::Transform> anchor;
    REFLECT(FreeLookTarget, Engine::Component, anchor)
};

}  // namespace Modules::Meta
