/*
 * Freezes each shot that damages the boss and hangs it on the rotating part, then hands the stuck
 * shots over to the fragments when the boss is destroyed. Both steps work on the shot's physics
 * transform. The second step looks for shots below the target, so it relies on the parenting done
 * by the first.
 */
#include "game/boss/BossTargetBehaviour.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossTargetAnimation.h"
#include "game/shooting/CannonShot.h"
#include "game/targets/FractureHelper.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

// The destruction handler dereferences this, so the boss needs fracture geometry on this object or
// below it.
void BossTargetBehaviour::OnWake() { preFracturedGeometry = GetComponentInChildren<FractureGeometry>(); }

void BossTargetBehaviour::OnEnable() {
    ShootEvents& events = ServicesHub::Instance().GameEventService().ShootEvents();
    Listen(events.TargetDamaged, &BossTargetBehaviour::ShootEvents_TargetDamaged);
    Listen(events.TargetDestroyed, &BossTargetBehaviour::ShootEvents_TargetDestroyed);
}

void BossTargetBehaviour::ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info) {
    if (info.TargetDef != GetComponentInParent<TargetDef>()) return;
    SceneObject& shot = CannonShotExtension::GetShotPhysics(*info.CannonShot)->Transform().Owner();
    // A stuck shot must neither block later shots nor be pushed about by physics, so its colliders
    // go off and its body becomes kinematic.
    for (Collider* collider : shot.GetComponentsInChildren<Collider>()) collider->SetEnabled(false);
    if (auto* body = shot.GetComponentInChildren<Rigidbody>()) body->SetIsKinematic(true);
    // With a parent of its own it follows all movements of the boss.
    SceneObject* parent = SceneObject::Create(shot.Name() + "_parent", GetComponentInParent<BossTargetAnimation>()->RotateRoot());
    shot.GetTransform().SetParent(&parent->GetTransform());
}

void BossTargetBehaviour::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    if (info.TargetDef != GetComponentInParent<TargetDef>()) return;
    // If the burst yields no result, the shots keep their present parents.
    if (const auto result = FractureHelper::Explode(*preFracturedGeometry, force, radius))
        AttachShotsToPieces(*info.TargetDef, result->root->GetTransform());
}

void BossTargetBehaviour::AttachShotsToPieces(TargetDef& target, Transform& pieces) {
    for (CannonShot* shot : target.Owner().GetComponentsInChildren<CannonShot>()) {
        Transform& transform = CannonShotExtension::GetShotPhysics(*shot)->Transform();
        const auto distance = [&](const Transform* piece) { return glm::distance(piece->Position(), transform.Position()); };
        const std::optional<RaycastHit> hit = CannonShot::TryFindGrindableHit(shot->GetTransform(), target);
        // The piece that the shot's ray hits becomes the parent. On a miss the nearest piece is
        // taken: with pieces 0.4 and 0.9 away, the one at 0.4.
        transform.SetParent(hit ? &hit->collider->GetTransform() : *std::ranges::min_element(pieces.Children(), {}, distance));
    }
}

}  // namespace Mirovane
