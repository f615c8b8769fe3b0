#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Attaches the game's camera to the flight over the lobby's fun fair, and returns it at the end.
class LobbyFunFairCameraController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void LobbyEvents_OnFunFairCameraFlyStarted(Transform* flyTransform);

    Ref<Transform> cameraTransform;
    REFLECT(LobbyFunFairCameraController, Component)
};

}  // namespace Mirovane::Lobby
