/*
 * Opens and closes the lobby, with a flight over the fair first if one is due. CreateRoomIfNeeded
 * must come before SetRoomActive. During a flight control passes through events: the clip's end or
 * a skip request starts a fade, and once that has faded in, the fair is hidden and the room opens.
 * Closing ends the wait and the fade. The active flags of both objects, together with fadePanel,
 * tell which stage has been reached.
 */
#include "game/lobby/LobbyRoomService.h"

#include <algorithm>

#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/lobby/LobbyData.h"
#include "game/lobby/LobbyFunFairService.h"
#include "game/lobby/LobbyUnlockService.h"

namespace Hc::Services {

using namespace Mirovane;

static constexpr int FirstLevelWithSkip = 3;
static constexpr float SkipFadeDuration = 0.5f;

LobbyRoomServiceImpl::LobbyRoomServiceImpl(std::shared_ptr<IAssetServices> assets, std::shared_ptr<IPrefsService> prefs,
                                           std::shared_ptr<IGameEventService> events, std::shared_ptr<IPlayerDataService> playerData,
                                           std::shared_ptr<ILobbyUnlockService> unlocks, std::shared_ptr<ILobbyFunFairService> funFair)
    : assetServices(std::move(assets)),
      prefsService(std::move(prefs)),
      gameEventService(std::move(events)),
      playerDataService(std::move(playerData)),
      lobbyUnlockService(std::move(unlocks)),
      lobbyFunFairService(std::move(funFair)),
      lobbyData(Data::DataHub::Instance().Lobby()) {
    gameEventService->LobbyEvents().ItemUnlockPanelHidden.Add(this, &LobbyRoomServiceImpl::LobbyEvents_OnItemUnlockPanelHidden);
}

void LobbyRoomServiceImpl::CreateRoomIfNeeded() {
    if (activeRoom) return;
    activeRoom = assetServices->Lobby().InstantiateRoom(GameManager::Instance()->GameRoot());
    activeRoom->Initialize();
    std::vector<std::string> ids = lobbyUnlockService->GetUnlockedItemIds();
    // Items are shown in unlock order, so that the latest one in an upgrade group is the one left
    // visible.
    std::stable_sort(ids.begin(), ids.end(), [this](const std::string& a, const std::string& b) {
        return lobbyUnlockService->GetItemOrderIndex(a) < lobbyUnlockService->GetItemOrderIndex(b);
    });
    for (const std::string& id : ids) activeRoom->Show(id);
    // Hidden only after the items are shown, since components that react to ItemShown start
    // listening in OnEnable.
    activeRoom->Owner().SetActive(false);
}

void LobbyRoomServiceImpl::SetRoomActive(bool isActive) {
    // The room is still inactive during a flight, so the flight counts as open too, and a repeated
    // request to open changes nothing.
    if (isActive == (activeRoom->Owner().IsActive() || lobbyFunFairService->IsFunFairCameraFlyActive())) return;
    if (!isActive) CloseAll();
    else if (TryWriteFunFairShow()) StartCameraFly();
    else OpenRoom();
}

bool LobbyRoomServiceImpl::TryWriteFunFairShow() {
    const int latest = prefsService->GetInt(PrefsKeys::Lobby::FunFairLatestShowLevel, -1), level = playerDataService->CurrentLevel();
    // -1 means no flight yet. With an interval of 5 and the last flight at level 10, level 14
    // gives false and level 15 goes on.
    if (latest >= 0 && level - latest < lobbyData->FunFairShowLevelInterval()) return false;
    // Stored before the flight starts, so a skipped flight counts as well.
    prefsService->SetInt(PrefsKeys::Lobby::FunFairLatestShowLevel, level);
    return true;
}

void LobbyRoomServiceImpl::StartCameraFly() {
    LobbyEvents& events = gameEventService->LobbyEvents();
    events.FunFairCameraFlyFinishBegan.Add(this, &LobbyRoomServiceImpl::FadeFunFair);
    events.FunFairSkipRequested.Add(this, &LobbyRoomServiceImpl::LobbyEvents_OnFunFairSkipRequested);
    lobbyFunFairService->CreateFunFairIfNeeded();
    // RunCameraFly needs the animator that the fair finds on waking, so the object is activated
    // first.
    lobbyFunFairService->ActiveLobbyFunFair()->Owner().SetActive(true);
    lobbyFunFairService->ActiveLobbyFunFair()->RunCameraFly();
}

void LobbyRoomServiceImpl::StopWaitingForFlight() {
    LobbyEvents& events = gameEventService->LobbyEvents();
    events.FunFairCameraFlyFinishBegan.Remove(this, &LobbyRoomServiceImpl::FadeFunFair);
    events.FunFairSkipRequested.Remove(this, &LobbyRoomServiceImpl::LobbyEvents_OnFunFairSkipRequested);
}

void LobbyRoomServiceImpl::OpenRoom() {
    activeRoom->Owner().SetActive(true);
    // LobbyCameraController answers this event and starts listening in OnEnable, so the room is
    // activated before it.
    gameEventService->LobbyEvents().SetRoomActive(true);
    activeRoom->SupportingCharactersAnimations()->ResetCharacters();
}

void LobbyRoomServiceImpl::CloseAll() {
    StopWaitingForFlight();
    if (lobbyFunFairService->ActiveLobbyFunFair()) lobbyFunFairService->ActiveLobbyFunFair()->Owner().SetActive(false);
    // A fade still running would otherwise open the room after it was closed.
    DisposeFadePanel();
    activeRoom->Owner().SetActive(false);
    gameEventService->LobbyEvents().SetRoomActive(false);
}

void LobbyRoomServiceImpl::LobbyEvents_OnFunFairSkipRequested() {
    // Below level 3 a touch is ignored, and the wait for the clip's end goes on.
    if (playerDataService->CurrentLevel() >= FirstLevelWithSkip) FadeFunFair(SkipFadeDuration);
}

void LobbyRoomServiceImpl::FadeFunFair(float duration) {
    // After a skip the clip can still reach its finish event, which would ask for a second fade
    // and run into the exception below.
    StopWaitingForFlight();
    if (fadePanel) throw InvalidOperationError("The lobby is already fading in");
    fadePanel = FadePanel::CreateAndRun(duration);
    fadePanel->FadeInFinished.Add(this, &LobbyRoomServiceImpl::FadePanel_FadeInFinished);
    fadePanel->FadeOutFinished.Add(this, [this](FadePanel*) { DisposeFadePanel(); });
}

void LobbyRoomServiceImpl::FadePanel_FadeInFinished(FadePanel*) {
    // Disabling the fair detaches the camera, which OpenRoom then has placed at the lobby's
    // anchor.
    lobbyFunFairService->ActiveLobbyFunFair()->Owner().SetActive(false);
    OpenRoom();
}

void LobbyRoomServiceImpl::DisposeFadePanel() {
    if (fadePanel) Destroy(&fadePanel->Owner());
    fadePanel = nullptr;
}

void LobbyRoomServiceImpl::LobbyEvents_OnItemUnlockPanelHidden(const std::string& itemId) {
    // The item has to be active before the second event, as its scale and effect components start
    // listening in OnEnable.
    if (activeRoom) activeRoom->Show(itemId);
    gameEventService->LobbyEvents().ShowItemAfterUnlock(itemId);
}

}  // namespace Hc::Services
