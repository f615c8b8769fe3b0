#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/TimeService.h"
#include "game/grinding/GrindableRoot.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

/// Tilts the object in the stick's direction, and assists the player in finding the best angle.
class StickRoller final : public Component {
public:
    void SetGrindableRoot(GrindableRoot& root) { grindableRoot = &root; }

    /// Lying in front of the grinder, tip first.
    static Quaternion GetIdleRotation() { return LookRotation(-Up, Forward); }

    /// The current maximum tilt in degrees.
    float GetMaxAttackAngle() const;
    /// The tilt at which the grinder touches the limit all around, but nothing below it.
    float GetHintAttackAngle(const Vector2& direction) const;
    Quaternion GetTargetRotation(const Vector2& direction, float power) const;
    static float CalculateSafeAttackAngle(float cutZoneHeight, float cutPointInset, float cutZoneExtent);
    /// Gradually widens the range of tilt while the stick is pushed far enough.
    void UpdateExpand(float deltaTime, float power);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo&);

    IGameEventService* gameEventService = nullptr;
    ITimeService* timeService = nullptr;
    Data::GrindablesData* grindablesData = nullptr;
    Ref<GrindableRoot> grindableRoot;
    bool isRotating = false;
    Quaternion smoothQuaternion{0, 0, 0, 0};  // current angular velocity
    float expandProgress = 0;

    REFLECT(StickRoller, Component, grindableRoot)
};

}  // namespace Mirovane
