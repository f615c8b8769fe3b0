#pragma once
#include "game/base/GameEventService.h"
#include "game/camera/CameraShakesContainer.h"

namespace Mirovane {

/// Shakes the camera with every shot and every hit.
class ShootingGalleryCameraController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Shake();
    void PunchForward();

    IGameEventService* gameEventService = nullptr;
    Ref<Camera> gameCamera;

    REFLECT(ShootingGalleryCameraController, Component)
};

}  // namespace Mirovane
