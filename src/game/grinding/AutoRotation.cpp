#include "game/grinding/AutoRotation.h"

#include <algorithm>

#include "engine/base/Time.h"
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
    // There is one cut per frame: at low frame rates, a faster rotation would leave parts uncut.
    constexpr float MaxPerFrame = 75;  // degrees per frame
    const float limit = MaxPerFrame / Time::UnscaledDelta();
    const float speed = std::clamp(uaAbResolver->ResolveAutoRotateSpeedDegreesPerSecond(), -limit, limit);
    GetTransform().Rotate(Up, timeService->FixedDeltaTime() * speed);
}

}  // namespace Mirovane
