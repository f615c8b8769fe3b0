#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/TimeService.h"
#include "game/grinding/GrindableRoot.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

/// Tilts the object where the stick points, and helps the player to the best angle.
class StickRoller final : public Component {
public:
    void SetGrindableRoot(GrindableRoot& root) { grindableRoot = &root; }

    /// Lying in front of the grinder, tip first.
    static Quaternion GetIdleRotation() { return LookRotation(-Up, Forward); }

    /// As far as the player may tilt now, in degrees.
    float GetMaxAttackAngle() const;
    /// The tilt at which the grinder touches the limit all round, but nothing below it.
    float GetHintAttackAngle(const Vector2& direction) const;
    Quaternion GetTargetRotation(const Vector2& direction, float power) const;
    static float CalculateSafeAttackAngle(float cutZoneHeight, float cutPointInset, float cutZoneExtent);
    /// The range widens while the stick is pushed as far as it has got.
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
    Quaternion smoothQuaternion{0, 0, 0, 0};  // how fast it turns
    float expandProgress = 0;

    REFLECT(StickRoller, Component, grindableRoot)
};

}  // namespace Mirovane
