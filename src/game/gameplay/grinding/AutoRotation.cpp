/*
 * Turns the object around its up axis on each physics step. OnWake has to run first, since
 * OnEnable and OnPhysicsStep use what it fetches.
 */
#include "game/gameplay/grinding/AutoRotation.h"

#include "game/core/events/GameEventService.h"
#include "game/core/services/ServicesHub.h"

namespace Mirovane {

void AutoRotation::OnWake() {
    timeService = &ServicesHub::Instance().TimeService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    uaAbResolver.emplace(ServicesHub::Instance().UaService());
}

void AutoRotation::OnEnable() { Listen(gameEventService->GrindEvents().GrindFinished, &AutoRotation::GrindEvents_OnGrindFinished); }

void AutoRotation::OnPhysicsStep() {
    // Scaling by the step length keeps the speed independent of the step rate: 90 degrees per
    // second with a 0.02 s step gives 1.8 degrees.
    GetTransform().Rotate(Up, timeService->FixedDeltaTime() * uaAbResolver->ResolveAutoRotateSpeedDegreesPerSecond());
}

}  // namespace Mirovane
