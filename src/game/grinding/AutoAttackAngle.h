#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/TimeService.h"
#include "game/ua/UaAbResolver.h"

namespace Mirovane {

enum class AutoAttackAngleState { None, Idle, MovingToRotation, Rotating };
REFLECT_ENUM(AutoAttackAngleState, None, Idle, MovingToRotation, Rotating)

/// Controls the object for players who only hold the finger down: it moves to the grinder and tilts steadily
/// until the finger is lifted. Each touch starts from the idle rotation again.
class AutoAttackAngle final : public Component {
public:
    /// The position at the grinder, at a distance from the cut.
    Vector3 TransformGrinderCutPoint(float z) const;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    static constexpr float MotionDuration = 0.2f;

    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo&);
    void MoveToGrinder();
    void MoveToIdle();
    void Tilt();

    ITimeService* timeService = nullptr;
    IGameEventService* gameEventService = nullptr;
    std::optional<UaAbResolver> uaAbResolver;
    AutoAttackAngleState state = AutoAttackAngleState::Idle;
    float attackAngle = 0;  // in degrees, since this touch reached the grinder

    REFLECT(AutoAttackAngle, Component)
};

}  // namespace Mirovane
