#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Lets the game's camera ride on the flight over the lobby's fun fair, and gives it back in the end.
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
