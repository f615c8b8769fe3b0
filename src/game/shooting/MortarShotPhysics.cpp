/*
 * Creates the projectile component that carries a mortar shot, and removes it when the shot stops.
 */
#include "game/shooting/MortarShotPhysics.h"

#include "game/DataHub.h"
#include "game/shooting/ShootingGalleryData.h"

namespace Mirovane {

void MortarShotPhysics::OnWake() {
    speed = Data::DataHub::Instance().ShootingGallery()->MortarMaxShootVelocity();
    projectile = Owner().AddComponent<OrientedProjectileBehaviour>();
    // This doesn't launch anything yet; the projectile stays idle until Shoot().
    projectile->Initialize(speed, &sphereCast, Gravity * GravityMultiplier, PhysicsStepTime);
}

void MortarShotPhysics::Stop() {
    speed = 0;
    if (!projectile) return;
    projectile->Stop();
    Destroy(projectile);
}

}  // namespace Mirovane
