#pragma once
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/shooting/CameraMortar.h"

namespace Mirovane {

class ShootingGalleryController;

/// Before the shot, moves the camera to the far end of a mortar level and back.
class CameraMortarController final : public Component {
public:
    void Initialize(ShootingGalleryController& gallery);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void PlayIntro();
    void CameraMortar_OnFinished() { Destroy(this); }

    Ref<CameraMortar> camera;
    IGameEventService* gameEvents = nullptr;
    Vector3 startPosition;
    Quaternion startRotation;

    REFLECT(CameraMortarController, Component)
};

}  // namespace Mirovane
