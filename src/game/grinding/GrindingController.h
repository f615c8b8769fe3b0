#pragma once
#include "game/base/GameEventService.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/grinding/GrindableRoot.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/Grinder.h"

namespace Mirovane {

/// The grinder's part of a level: brings the objects and decides when each has been ground enough.
///
/// Grinding ends when nothing is left to do, when the finger lifts after enough was done, or when the
/// object has tilted as far as it may.
class GrindingController final : public Component {
public:
    /// The new object is the active one, and grinding begins.
    void CreateGrindable(GrindableType type);
    /// Hands the active object over; there is none afterwards.
    GrindableRoot* ReleaseActiveGrindable();
    /// Takes back one that was released.
    void SetActiveGrindable(GrindableRoot* grindableRoot);
    void SendFinishGrindEvent();

    Mirovane::Grinder* Grinder() const { return grinder; }
    /// What is ground, or waits for the cannon.
    GrindableRoot* ActiveGrindable() const { return activeGrindable; }

    bool IsAutoLaunchProgressAchieved() const;
    bool IsAutoAttackAngleLimitAchieved(float angle) const;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void GrindEvents_OnGrindAutoAttackAngleChanged(float angle);
    void GrindEvents_OnProgressChanged(float progress);
    void GrindEvents_OnTouchEnded();
    void StopWatching();
    const Data::GrindableAssetData& ActiveAsset() const;

    IGameEventService* gameEventService = nullptr;
    Data::GrindablesData* grindablesData = nullptr;
    float autoAttackAngle = -1;  // the last one reported; below 0 before the first
    Ref<Mirovane::Grinder> grinder;
    Ref<GrindableRoot> activeGrindable;

    REFLECT(GrindingController, Component)
};

}  // namespace Mirovane
