/*
 * Flies a cannon shot with a projectile component that exists only from Shoot to Stop. Shake is
 * independent of the flight and reports its end as a shoot event.
 */
#include "game/gameplay/shooting/CannonShotPhysics.h"

#include "engine/tween/Tweens.h"
#include "game/core/data/DataHub.h"
#include "game/core/data/ShootingGalleryData.h"
#include "game/core/events/GameEventService.h"
#include "game/core/services/ServicesHub.h"

namespace Mirovane {

void CannonShotPhysics::Shoot() {
    // One flight at a time: Stop must come before the next Shoot.
    if (projectile) throw InvalidOperationError();
    speed = Data::DataHub::Instance().ShootingGallery()->CannonShootVelocity();
    projectile = Owner().AddComponent<OrientedProjectileBehaviour>();
    projectile->Initialize(speed, &sphereCast, 0, PhysicsStepTime);
    // Subscribed before the launch, so that no hit goes unheard.
    projectile->OnHitCollider.Add(this, &CannonShotPhysics::Projectile_OnHitCollider);
    projectile->Shoot();
}

void CannonShotPhysics::Stop() {
    speed = 0;
    // Stopping without a flight, or twice, only resets the speed.
    if (!projectile) return;
    projectile->OnHitCollider.Remove(this, &CannonShotPhysics::Projectile_OnHitCollider);
    projectile->Stop();
    // The member is already null when Destroy is called, so Shoot is allowed again.
    Destroy(std::exchange(projectile, nullptr));
}

void CannonShotPhysics::Shake() { StartShake().OnComplete(this, &CannonShotPhysics::Shaker_OnComplete); }

void CannonShotPhysics::Shaker_OnComplete() {
    ServicesHub::Instance().GameEventService().ShootEvents().FinishShakeCannonShoot(&GetTransform());
}

}  // namespace Mirovane
