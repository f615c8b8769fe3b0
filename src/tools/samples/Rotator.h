#pragma once
#include "engine/scene/Component.h"

namespace UaMenu::Example {

/// Rotates its object, in degrees per second about each of its own axes.
class Rotator final : public Engine::Component {
protected:
    void OnUpdate() override;

private:
    Engine::Vector3 speed{0, 45, 0};
    REFLECT(Rotator, Engine::Component, speed)
};

}  // namespace UaMenu::Example
