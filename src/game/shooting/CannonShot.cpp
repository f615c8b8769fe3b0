/*
 * Turns the colliders reported by a shot's physics into damage and game events. Damage is drawn
 * from the shooting service, so what one target absorbs is no longer there for the next. A
 * destroyed target lets the shot fly on, while a surviving one or a wall finishes it. The finish
 * event is raised at most once.
 */
#include "game/shooting/CannonShot.h"

#include "engine/physics/Rigidbody.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindableRoot.h"
#include "game/shooting/LevelWall.h"
#include "game/shooting/ShootingService.h"
#include "game/targets/TargetDef.h"
#include "game/targets/TargetHitCollider.h"

namespace Mirovane {

void CannonShot::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    shootingService = &ServicesHub::Instance().ShootingService();
    shotPhysics = GetComponentInParent<IShotPhysics>();
    // Triggers are only reported for objects with a rigid body.
    Rigidbody* body = Owner().AddComponent<Rigidbody>();
    // The body is there for the triggers only; the shot is moved by its IShotPhysics, not by
    // forces.
    body->FreezeAll();
    body->SetUseGravity(false);
}

void CannonShot::OnEnable() { Listen(shotPhysics->OnHitCollider(), &CannonShot::ShotPhysics_OnHitCollider); }

void CannonShot::ShotPhysics_OnHitCollider(IShotPhysics*, const std::vector<HitTestResult>& results) {
    bool wasTargetHit = false;
    for (const HitTestResult& result : results) {
        auto* target = result.Collider->GetComponentInParent<TargetDef>();
        // After the first accepted target, the rest of the report is searched for walls only.
        if (target && !wasTargetHit) {
            const auto* surface = target->GetComponentInChildren<TargetHitCollider>();
            // A target with its own hit collider counts only when that very collider was hit;
            // contacts with its other colliders are passed over.
            if (surface && surface->GetComponent<Collider>() != result.Collider) continue;
            wasTargetHit = true;
            ProcessTargetContact(*target);
        } else if (auto* wall = result.Collider->GetComponent<LevelWall>()) {
            return ProcessWallContact(*wall);
        }
    }
}

void CannonShot::ProcessTargetContact(TargetDef& target) {
    // The shot may still touch a target that it has destroyed; such a contact must neither end the
    // flight nor raise another event.
    if (target.WasHealthDecreasedToZero()) return;
    finalTarget = &target;
    // With damage 5 and health 3, the target takes 3 and is destroyed, and 2 are left for the next
    // one. With damage 2, it survives with 1, and the shot finishes.
    const float hit = std::min(shootingService->Damage(), target.Health());
    shootingService->DecreaseDamage(hit);
    target.DecreaseHealth(hit);
    const bool isDestroyed = target.Health() <= 0;
    if (isDestroyed || hit > 0) {
        const std::optional<RaycastHit> at = TryFindGrindableHit(GetTransform(), target);
        const ShootGrindableHitInfo info{this, &target, at ? &*at : nullptr};
        if (isDestroyed) return gameEventService->ShootEvents().DestroyTarget(info);
        gameEventService->ShootEvents().DamageTarget(info);
    }
    Finish();
}

void CannonShot::ProcessWallContact(LevelWall& wall) {
    if (!std::exchange(wasWallHit, true)) gameEventService->ShootEvents().HitWall({this, &wall});
    Finish();
}

void CannonShot::Finish() {
    if (!std::exchange(isFinished, true)) gameEventService->ShootEvents().FinishShoot({this, finalTarget});
}

std::optional<RaycastHit> CannonShot::TryFindGrindableHit(const Transform& shot, const TargetDef& target) {
    const Vector3 direction = shot.Up();
    std::array<RaycastHit, 64> hits;
    // The ray starts 20 units back along the axis, so that it can still enter from outside a
    // target that the shot has already penetrated.
    const size_t count = Physics::Raycast(hits, shot.Position() - direction * 20.0f, direction);
    for (size_t i = 0; i < count; ++i)
        if (hits[i].collider->GetComponentInParent<TargetDef>() == &target) return hits[i];
    return std::nullopt;
}

IShotPhysics* CannonShotExtension::GetShotPhysics(const CannonShot& cannonShot) { return cannonShot.GetComponentInParent<IShotPhysics>(); }

GrindableRoot* CannonShotExtension::GetGrindableRoot(const CannonShot& cannonShot) {
    return cannonShot.GetComponentInChildren<GrindableRoot>();
}

}  // namespace Mirovane
