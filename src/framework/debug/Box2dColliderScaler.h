#pragma once
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RectTransform.h"

namespace Modules::General {

/// Keeps a 2D box collider the same size as a RectTransform. By default both are those of its own object.
class Box2dColliderScaler final : public Engine::Component {
protected:
    void OnWake() override;

private:
    void ApplySize();

    Engine::Ref<Engine::RectTransform> rootTransform;
    Engine::Ref<Engine::BoxCollider> rootCollider;

    REFLECT(Box2dColliderScaler, Engine::Component, rootTransform, rootCollider)
};

}  // namespace Modules::General
