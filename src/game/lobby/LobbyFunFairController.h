#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Scenery around the lobby, over which the camera flies. A touch requests to skip that. The fun fair itself is in
/// game/fair.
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
