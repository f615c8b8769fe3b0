/*
 * Starts the striker's hit when the power meter's OnHitStart event is raised. OnWake fetches the
 * event service first, because OnEnable subscribes through it.
 */
#include "game/powermeter/PowerMeterCharacterController.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::PowerMeter {

void PowerMeterCharacterController::OnWake() {
    PowerMeterStriker::OnWake();
    gameEventService = &ServicesHub::Instance().GameEventService();
}

void PowerMeterCharacterController::OnEnable() {
    Listen(gameEventService->PowerMeterEvents().OnHitStart, &PowerMeterCharacterController::StartHit);
}

}  // namespace Mirovane::PowerMeter
