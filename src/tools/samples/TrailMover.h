#pragma once
#include "engine/scene/Component.h"

namespace UaMenu::Example {

/// Jumps to random points within a circle, so that a trail has something to follow.
class TrailMover final : public Engine::Component {
protected:
    void OnStart() override { StartRoutine(Move()); }

private:
    Engine::Routine Move();
    float delay = 0.5f;
    float radius = 2;
    REFLECT(TrailMover, Engine::Component, delay, radius)
};

}  // namespace UaMenu::Example
