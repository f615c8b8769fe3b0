/*
 * Flies a shot straight on by means of a projectile component that exists only from Shoot to Stop.
 * The projectile's hits are passed on to the listeners of the shot physics, and the end of a shake
 * becomes a game event.
 */
#include "game/shooting/CannonShotPhysics.h"

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/shooting/ShootingGalleryData.h"

namespace Mirovane {

void CannonShotPhysics::Shoot() {
    // A flight has to be stopped before the next one, or two projectiles would move the same
    // object.
    if (projectile) throw InvalidOperationError();
    speed = Data::DataHub::Instance().ShootingGallery()->CannonShootVelocity();
    projectile = Owner().AddComponent<OrientedProjectileBehaviour>();
    // Fast shots take shorter steps, so that the casts, which cover 1.5, leave no gaps.
    projectile->Initialize(speed, &sphereCast, 0, std::min(PhysicsStepTime, 1.5f / speed));
    projectile->OnHitCollider.Add(this, &CannonShotPhysics::Projectile_OnHitCollider);
    projectile->Shoot();
}

void CannonShotPhysics::Stop() {
    speed = 0;
    if (!projectile) return;
    projectile->OnHitCollider.Remove(this, &CannonShotPhysics::Projectile_OnHitCollider);
    projectile->Stop();
    // Clearing the field lets Shoot run again and makes a repeated Stop, such as the one in
    // OnDestroy, return early.
    Destroy(std::exchange(projectile, nullptr));
}

void CannonShotPhysics::Shake() { StartShake().OnComplete(this, &CannonShotPhysics::Shaker_OnComplete); }

void CannonShotPhysics::Shaker_OnComplete() {
    ServicesHub::Instance().GameEventService().ShootEvents().FinishShakeCannonShoot(&GetTransform());
}

}  // namespace Mirovane
