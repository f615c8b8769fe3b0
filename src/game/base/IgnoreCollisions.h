#pragma once
#include "engine/physics/Collider.h"

namespace Hc::HelperClasses {

/// Makes its object's collider ignore another one.
class IgnoreCollisions final : public Engine::Component {
protected:
    void OnWake() override;

private:
    Engine::Ref<Engine::Collider> with;

    REFLECT(IgnoreCollisions, Engine::Component, with)
};

}  // namespace Hc::HelperClasses
