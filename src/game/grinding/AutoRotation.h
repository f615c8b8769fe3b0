/*
 * Turns an object steadily on physics steps until the grind is finished, which disables the
 * component. OnWake fetches the services the other methods use, so it has to run before them.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/TimeService.h"
#include "game/ua/UaAbResolver.h"

namespace Mirovane {

/// Spins the object around its long axis.
class AutoRotation final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnPhysicsStep() override;

private:
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) { SetEnabled(false); }

    ITimeService* timeService = nullptr;
    IGameEventService* gameEventService = nullptr;
    // Empty until OnWake, because it can't be built without the service passed to it there.
    std::optional<UaAbResolver> uaAbResolver;

    REFLECT(AutoRotation, Component)
};

}  // namespace Mirovane
