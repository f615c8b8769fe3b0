#include "game/grinding/AutoRotation.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"

namespace Mirovane {

void AutoRotation::OnWake() {
    timeService = &ServicesHub::Instance().TimeService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    uaAbResolver.emplace(ServicesHub::Instance().UaService());
}

void AutoRotation::OnEnable() { Listen(gameEventService->GrindEvents().GrindFinished, &AutoRotation::GrindEvents_OnGrindFinished); }

void AutoRotation::OnPhysicsStep() {
    GetTransform().Rotate(Up, timeService->FixedDeltaTime() * uaAbResolver->ResolveAutoRotateSpeedDegreesPerSecond());
}

}  // namespace Mirovane
