#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Puts the game's camera into the lobby when that opens.
class LobbyCameraController final : public Component {
protected:
    void OnEnable() override;

private:
    void LobbyEvents_OnRoomSetActive(bool isActive);
    REFLECT(LobbyCameraController, Component)
};

}  // namespace Mirovane::Lobby
