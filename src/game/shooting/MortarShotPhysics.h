/*
 * Ties a mortar shot to an oriented projectile, whose hits it passes on as its own.
 */
#pragma once
#include "game/shooting/ProjectileBehaviour.h"
#include "game/shooting/ShotPhysics.h"

namespace Mirovane {

/// Flies high and comes down steeply.
class MortarShotPhysics final : public ShotPhysicsBase {
public:
    static constexpr float Gravity = -9.8f;
    // Together with the gravity above, this gives an acceleration of -39.2.
    static constexpr float GravityMultiplier = 4;

    void Shoot() override { projectile->Shoot(); }
    void Stop() override;

protected:
    void OnWake() override;
    // Needs the projectile that OnWake() creates.
    void OnEnable() override { Listen(projectile->OnHitCollider, &MortarShotPhysics::Projectile_OnHitCollider); }

private:
    void Projectile_OnHitCollider(ProjectileBehaviour*, const std::vector<HitTestResult>& hits) { RaiseHit(hits); }

    // The projectile keeps a pointer to this, so it must outlive the flight.
    SphereCastProvider sphereCast{0.5f, 1};
    Ref<OrientedProjectileBehaviour> projectile;
    REFLECT(MortarShotPhysics, ShotPhysicsBase)
};

}  // namespace Mirovane
