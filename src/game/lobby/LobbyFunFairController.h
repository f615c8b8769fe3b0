#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// The fun fair around the bar, over which the camera comes. A touch asks to be spared the flight.
class LobbyFunFairController final : public Component {
public:
    void RunCameraFly();

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    Ref<Transform> cameraTransform;
    Ref<Animator> cameraAnimator;
    REFLECT(LobbyFunFairController, Component, cameraTransform)
};

}  // namespace Mirovane::Lobby
