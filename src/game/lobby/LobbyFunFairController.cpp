/*
 * Starts the camera flight and turns pointer presses into skip requests. OnWake finds the animator
 * through the object that handles its clip events, so it must have run before RunCameraFly.
 */
#include "game/lobby/LobbyFunFairController.h"

#include "engine/input/Input.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/FunFairCameraAnimator.h"

namespace Mirovane::Lobby {

static const int CameraFly = Animator::Hash("CameraFly");

void LobbyFunFairController::OnWake() { cameraAnimator = GetComponentInChildren<FunFairCameraAnimator>(true)->GetComponent<Animator>(); }

void LobbyFunFairController::RunCameraFly() {
    cameraAnimator->SetTrigger(CameraFly);
    // Applies the trigger with no time passing, so that the clip has begun when the camera is
    // attached.
    cameraAnimator->Update(0);
    ServicesHub::Instance().GameEventService().LobbyEvents().StartFunFairCameraFly(cameraTransform);
}

void LobbyFunFairController::OnUpdate() {
    if (Input::PointerWentDown()) ServicesHub::Instance().GameEventService().LobbyEvents().RequestFunFairSkip();
}

}  // namespace Mirovane::Lobby
