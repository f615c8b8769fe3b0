#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// Floats up and down with random variation.
class HotAirBalloon final : public Engine::Component {
protected:
    void OnWake() override { positionY = GetTransform().LocalPosition().y; }
    void OnStart() override { Float(); }
    void OnDestroy() override;

private:
    void Float();

    float positionY = 0;
    REFLECT(HotAirBalloon, Engine::Component)
};

}  // namespace Modules::Meta
