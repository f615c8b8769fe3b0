#include "game/lobby/LobbyFunFairService.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/lobby/LobbyFunFairCameraController.h"

namespace Hc::Services {

using namespace Mirovane;

void LobbyFunFairServiceImpl::CreateFunFairIfNeeded() {
    if (activeLobbyFunFair) return;
    SceneObject* fair = ServicesHub::Instance().AssetServices().Lobby().InstantiateFunFair(GameManager::Instance()->GameRoot());
    fair->AddComponent<Lobby::LobbyFunFairCameraController>();
    activeLobbyFunFair = fair->GetComponent<Lobby::LobbyFunFairController>();
}

}  // namespace Hc::Services
