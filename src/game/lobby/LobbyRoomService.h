/*
 * Gives the rest of the game one way to create, open and close the lobby room, and declares the
 * class that does it. A caller creates the room first and activates it second, as
 * LobbyScene::Enter does, and can then reach it through ActiveRoom. The implementation holds
 * shared ownership of the services it works with, and keeps its fade panel and room as members
 * between calls. NewTrophyScene::Enter writes the current level to FunFairLatestShowLevel
 * beforehand to keep the flight from playing.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/gui/FadePanel.h"
#include "game/lobby/LobbyRoomController.h"

namespace Mirovane::Data {
class ILobbyData;
}

namespace Hc::Services {

class IAssetServices;
class ILobbyFunFairService;
class ILobbyUnlockService;
class IPlayerDataService;
class IPrefsService;

/// Creates the lobby and opens it, sometimes after a flight over its fun fair.
class ILobbyRoomService {
public:
    virtual ~ILobbyRoomService() = default;
    /// Null until created.
    virtual Mirovane::Lobby::LobbyRoomController* ActiveRoom() = 0;
    // Call this before SetRoomActive, which relies on the room.
    virtual void CreateRoomIfNeeded() = 0;
    /// The room must exist.
    virtual void SetRoomActive(bool isActive) = 0;
};

class LobbyRoomServiceImpl final : public Object, public ILobbyRoomService {
public:
    LobbyRoomServiceImpl(std::shared_ptr<IAssetServices> assetServices, std::shared_ptr<IPrefsService> prefsService,
                         std::shared_ptr<Mirovane::IGameEventService> gameEventService,
                         std::shared_ptr<IPlayerDataService> playerDataService, std::shared_ptr<ILobbyUnlockService> lobbyUnlockService,
                         std::shared_ptr<ILobbyFunFairService> lobbyFunFairService);

    Mirovane::Lobby::LobbyRoomController* ActiveRoom() override { return activeRoom; }
    void CreateRoomIfNeeded() override;
    void SetRoomActive(bool isActive) override;

private:
    /// Returns whether the flight is due, and if so records it as shown.
    bool TryWriteFunFairShow();
    void StartCameraFly();
    void OpenRoom();
    void CloseAll();
    void FadeFunFair(float duration);
    void StopWaitingForFlight();
    void LobbyEvents_OnItemUnlockPanelHidden(const std::string& itemId);
    void LobbyEvents_OnFunFairSkipRequested();
    void FadePanel_FadeInFinished(Mirovane::FadePanel* panel);
    void DisposeFadePanel();

    std::shared_ptr<IAssetServices> assetServices;
    std::shared_ptr<IPrefsService> prefsService;
    std::shared_ptr<Mirovane::IGameEventService> gameEventService;
    std::shared_ptr<IPlayerDataService> playerDataService;
    std::shared_ptr<ILobbyUnlockService> lobbyUnlockService;
    std::shared_ptr<ILobbyFunFairService> lobbyFunFairService;
    // A raw pointer, unlike the shared services above, so holding it does not keep the data alive.
    Mirovane::Data::ILobbyData* lobbyData;
    Ref<Mirovane::FadePanel> fadePanel;
    Ref<Mirovane::Lobby::LobbyRoomController> activeRoom;
};

}  // namespace Hc::Services
