#pragma once
#include "game/base/GameEventService.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/grinding/GrindableRoot.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/Grinder.h"

namespace Mirovane {

/// The grinding phase of a level: provides the objects, and decides when each is done.
///
/// Grinding ends when nothing is left to remove, when the finger is lifted after enough was removed, or when
/// the object has reached its maximum tilt.
class GrindingController final : public Component {
public:
    /// Makes the new object the active one and starts grinding.
    void CreateGrindable(GrindableType type);
    /// Transfers the active object to the caller.
    GrindableRoot* ReleaseActiveGrindable();
    /// Takes back a released object.
    void SetActiveGrindable(GrindableRoot* grindableRoot);
    void SendFinishGrindEvent();

    Mirovane::Grinder* Grinder() const { return grinder; }
    /// The object being ground, or waiting for the cannon.
    GrindableRoot* ActiveGrindable() const { return activeGrindable; }
    /// Its settings.
    const Data::GrindableAssetData& ActiveAsset() const;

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
    void StopListening();

    IGameEventService* gameEventService = nullptr;
    Data::GrindablesData* grindablesData = nullptr;
    float autoAttackAngle = -1;  // last reported value; negative before the first
    Ref<Mirovane::Grinder> grinder;
    Ref<GrindableRoot> activeGrindable;

    REFLECT(GrindingController, Component)
};

}  // namespace Mirovane
