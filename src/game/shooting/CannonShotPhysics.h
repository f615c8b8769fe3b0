#pragma once
#include "game/shooting/ProjectileBehaviour.h"
#include "game/shooting/ShotPhysics.h"

namespace Mirovane {

/// Flies straight on. Can be shot again after it has stopped.
class CannonShotPhysics final : public ShotPhysicsBase {
public:
    void Shoot() override;
    void Stop() override;
    /// Raises ShootEvents::ShakeCannonShootFinished when it has come to rest.
    void Shake() override;

protected:
    void OnDestroy() override { Stop(); }

private:
    void Projectile_OnHitCollider(ProjectileBehaviour*, const std::vector<HitTestResult>& hits) { RaiseHit(hits); }
    void Shaker_OnComplete();

    SphereCastProvider sphereCast{0.5f, 0.5f};
    Ref<OrientedProjectileBehaviour> projectile;  // only during the flight
    REFLECT(CannonShotPhysics, ShotPhysicsBase)
};

}  // namespace Mirovane
