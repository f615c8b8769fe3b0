#pragma once
#include "engine/base/Time.h"
#include "engine/scene/Transform.h"

namespace Modules::UiKit {

/// Rotates continuously.
class Rotator final : public Engine::Component {
protected:
    void OnUpdate() override { GetTransform().Rotate(speed * Engine::Time::Delta()); }

private:
    Engine::Vector3 speed{0, 0, 0};  // degrees per second about its own axes
    REFLECT(Rotator, Engine::Component, speed)
};

}  // namespace Modules::UiKit
