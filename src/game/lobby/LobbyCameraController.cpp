/*
 * Moves the camera's shake root to the active room's camera anchor when the room opens, then
 * announces that the lobby camera is set.
 */
#include "game/lobby/LobbyCameraController.h"

#include "engine/tween/Tweens.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/lobby/LobbyRoomService.h"

namespace Mirovane::Lobby {

void LobbyCameraController::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().RoomSetActive, &LobbyCameraController::LobbyEvents_OnRoomSetActive);
}

void LobbyCameraController::LobbyEvents_OnRoomSetActive(bool isActive) {
    if (!isActive) return;
    Transform* root = CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->ShakesRoot();
    const LobbyRoomController& room = *ServicesHub::Instance().LobbyRoomService().ActiveRoom();
    const Transform& anchor = *LobbyRoomControllerExtension::GetAnchors(room).CameraLobby();
    // A tween left over from elsewhere would keep moving the root after it has been placed.
    Tweens::Kill(root);
    // The root may still hang on another object, and would follow it if it weren't detached.
    root->SetParent(nullptr);
    root->SetPositionAndRotation(anchor.Position(), anchor.Rotation());
    ServicesHub::Instance().GameEventService().LobbyEvents().SetLobbyCamera();
}

}  // namespace Mirovane::Lobby
