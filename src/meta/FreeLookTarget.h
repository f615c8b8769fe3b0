#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// Something to tap and look at closely: where the camera then stands.
class FreeLookTarget final : public Engine::Component {
public:
    Engine::Transform* Anchor() const { return anchor; }

private:
    Engine::Ref<Engine::Transform> anchor;
    REFLECT(FreeLookTarget, Engine::Component, anchor)
};

}  // namespace Modules::Meta
