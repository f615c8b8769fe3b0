#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/TimeService.h"
#include "game/ua/UaAbResolver.h"

namespace Mirovane {

enum class AutoAttackAngleState { None, Idle, MovingToRotation, Rotating };
REFLECT_ENUM(AutoAttackAngleState, None, Idle, MovingToRotation, Rotating)

/// Holds the object for a player who only presses: a touch brings it to the grinder, and there it tilts
/// on and on until the finger lifts. What earlier touches have cut is passed quickly.
class AutoAttackAngle final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    static constexpr float MotionDuration = 0.2f;
    static constexpr float QuickPass = 8;  // times as fast where there is nothing left to cut

    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo&);
    Vector3 TransformGrinderCutPoint(float z) const;
    void MoveToGrinder();
    void MoveToIdle();
    void Tilt();

    ITimeService* timeService = nullptr;
    IGameEventService* gameEventService = nullptr;
    std::optional<UaAbResolver> uaAbResolver;
    AutoAttackAngleState state = AutoAttackAngleState::Idle;
    float attackAngle = 0;  // since this touch got to the grinder, in degrees
    float cutAngle = 0;     // how far earlier touches have got

    REFLECT(AutoAttackAngle, Component)
};

}  // namespace Mirovane
