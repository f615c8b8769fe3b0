#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Places the game's camera in the lobby when it opens.
class LobbyCameraController final : public Component {
protected:
    void OnEnable() override;

private:
    void LobbyEvents_OnRoomSetActive(bool isActive);
    REFLECT(LobbyCameraController, Component)
};

}  // namespace Mirovane::Lobby
