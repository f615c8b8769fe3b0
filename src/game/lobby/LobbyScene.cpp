/*
 * Runs the lobby on its own: it registers the lobby data, then creates and opens the room. Enter
 * does not show the user interface itself; that waits for the RoomSetActive event, which leads to
 * Begin, the screen and perhaps the welcome panel. A change of game state closes the room again.
 */
#include "game/lobby/LobbyScene.h"

#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/gui/ScreenService.h"
#include "game/lobby/LobbyRoomService.h"
#include "game/lobby/LobbyUnlockService.h"
#include "game/lobby/LobbyUnlockWelcomeNavigationBlock.h"

namespace Mirovane {

void LobbyScene::Enter() {
    // Comes first because LobbyUnlockServiceImpl takes its data pointer from DataHub when
    // constructed, and Begin dereferences the same entry.
    Data::DataHub::Instance().SetLobby(lobbyData);
    // Subscribed before SetRoomActive(true) below, or an event raised during that call would be
    // missed and Begin would not run.
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().RoomSetActive, &LobbyScene::LobbyEvents_OnRoomSetActive);
    Listen(GameManager::OnGameStateWillChange(), &LobbyScene::GameManager_OnGameStateWillChange);
    ILobbyRoomService& rooms = ServicesHub::Instance().LobbyRoomService();
    rooms.CreateRoomIfNeeded();
    rooms.SetRoomActive(true);
}

void LobbyScene::LobbyEvents_OnRoomSetActive(bool isActive) {
    if (isActive) Begin();
}

void LobbyScene::Begin() {
    ShowLobbyScreen();
    ServicesHub& hub = ServicesHub::Instance();
    // The result is ignored, since no navigation follows here that the panel could hold back.
    Lobby::LobbyUnlockWelcomeNavigationBlock(hub.LobbyUnlockService(), hub.CurrencyService(), hub.PrefsService(), hub.PlayerDataService(),
                                             *Data::DataHub::Instance().Lobby())
        .TryRetainNavigation();
}

void LobbyScene::ShowLobbyScreen() {
    ScreenBase* screen = Instantiate(screenPrefab.Get(), &GameManager::Instance()->GuiRoot()->GetTransform());
    screen->Initialize(ScreenType::Menu);
    ServicesHub::Instance().ScreenService().ShowScreen(screen);
    // The screen prefab must have a child named Buy, as the result of Find is dereferenced at
    // once.
    const Ref<SceneObject> buyButton = &screen->GetTransform().Find("Buy")->Owner();
    // Captures the button by value because the listener below keeps the lambda after this function
    // returns.
    const auto hideIfSoldOut = [buyButton] {
        if (buyButton && !ServicesHub::Instance().LobbyUnlockService().GetNextItemIdToUnlock()) buyButton->SetActive(false);
    };
    // Runs now for a player who owns everything already, and again after each unlock panel, since
    // that purchase may have been the last.
    hideIfSoldOut();
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().ItemUnlockPanelHidden, this,
           [hideIfSoldOut](const std::string&) { hideIfSoldOut(); });
}

void LobbyScene::GameManager_OnGameStateWillChange(GameManager*, GameStateType) {
    ServicesHub::Instance().LobbyRoomService().SetRoomActive(false);
}

}  // namespace Mirovane
