#pragma once
#include "game/base/Game.h"
#include "game/base/IFirstRoom.h"
#include "game/base/LevelTypes.h"
#include "game/lobby/LobbyData.h"

namespace Mirovane {

class GameManager;
class ScreenBase;

/// The lobby with real settings, in a scene of its own: ./play --scene Lobby
class LobbyScene : public Component, public IFirstRoom {
public:
    void Enter() override;

protected:
    /// Called when the room opens.
    virtual void Begin();
    void ShowLobbyScreen();

private:
    void LobbyEvents_OnRoomSetActive(bool isActive);
    void GameManager_OnGameStateWillChange(GameManager* manager, GameStateType next);

    Ref<Data::LobbyData> lobbyData;
    Ref<ScreenBase> screenPrefab;  // the user interface over the room
    REFLECT(LobbyScene, Component, lobbyData, screenPrefab)
};

}  // namespace Mirovane
