#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// The fun fair around the bar, which the camera flies over. A touch requests to skip the flight.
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
