/*
 * Creates the fair once and adds the camera controller to it right away, so that it already
 * listens when the first flight starts.
 */
#include "game/lobby/LobbyFunFairService.h"

#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/lobby/LobbyFunFairCameraController.h"

namespace Hc::Services {

using namespace Mirovane;

void LobbyFunFairServiceImpl::CreateFunFairIfNeeded() {
    if (activeLobbyFunFair) return;
    activeLobbyFunFair = assetServices->Lobby().InstantiateFunFair(GameManager::Instance()->GameRoot());
    activeLobbyFunFair->Owner().AddComponent<Lobby::LobbyFunFairCameraController>();
}

}  // namespace Hc::Services
