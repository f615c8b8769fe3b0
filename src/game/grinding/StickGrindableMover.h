#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

/// Keeps the object at the grinder while the finger is down.
class StickGrindableMover final : public Component {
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

    IGameEventService* gameEventService = nullptr;
    bool isCutting = false;  // at the grinder or on the way there

    REFLECT(StickGrindableMover, Component)
};

}  // namespace Mirovane
