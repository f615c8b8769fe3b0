#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Positions in the lobby room that others need.
class LobbyAnchors final : public Component {
public:
    /// Where a new trophy is presented.
    Transform* NewTrophy() const { return newTrophy; }
    Transform* CameraLobby() const { return cameraLobby; }

private:
    Ref<Transform> newTrophy, cameraLobby;
    REFLECT(LobbyAnchors, Component, newTrophy, cameraLobby)
};

}  // namespace Mirovane::Lobby
