#pragma once
#include "engine/physics/Physics.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/shooting/ShotPhysics.h"

namespace Hc::Services {
class IShootingService;
}

namespace Mirovane {

/// Turns collisions of a shot into hits: it spends the shot's damage target by target, and ends at the first
/// target that survives or at a wall. Each flight has its own.
class CannonShot final : public Component {
public:
    /// Where the shot's axis enters the target.
    static std::optional<RaycastHit> TryFindGrindableHit(const Transform& shotTransform, const TargetDef& hitTargetDef);

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void ShotPhysics_OnHitCollider(IShotPhysics* sender, const std::vector<HitTestResult>& results);
    void ProcessTargetContact(TargetDef& targetDef);
    void ProcessWallContact(LevelWall& levelWall);
    void Finish();

    IGameEventService* gameEventService = nullptr;
    IShootingService* shootingService = nullptr;
    IShotPhysics* shotPhysics = nullptr;  // on a parent object
    bool isFinished = false;
    bool wasWallHit = false;
    Ref<TargetDef> finalTarget;
    REFLECT(CannonShot, Component)
};

namespace CannonShotExtension {
IShotPhysics* GetShotPhysics(const CannonShot& cannonShot);
GrindableRoot* GetGrindableRoot(const CannonShot& cannonShot);
}  // namespace CannonShotExtension

}  // namespace Mirovane
