#pragma once
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RectTransform.h"

namespace Modules::General {

/// Keeps a flat box collider as large as a rectangle of the user interface. Both are those of its own
/// object unless data say otherwise.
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
