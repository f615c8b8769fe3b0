/*
 * Turns two events of the camera flight's clip into lobby events, and passes on how much of the
 * clip is left.
 */
#include "game/lobby/FunFairCameraAnimator.h"

#include "engine/animation/Animator.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::Lobby {

void FunFairCameraAnimator::Animator_OnFinishBegan() {
    const Animator& animator = *GetComponent<Animator>();
    // Remaining clip time: at 0.75 of a clip of length 8, (1 - 0.75) * 8 gives 2.
    ServicesHub::Instance().GameEventService().LobbyEvents().BeginFunFairCameraFlyFinish((1 - animator.NormalizedTime()) *
                                                                                         animator.ClipLength());
}

void FunFairCameraAnimator::Animator_OnFinished() { ServicesHub::Instance().GameEventService().LobbyEvents().FinishFunFairCameraFly(); }

}  // namespace Mirovane::Lobby
