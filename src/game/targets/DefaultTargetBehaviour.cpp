/*
 * Reacts to hits on the target above this component: damage cracks its geometry, destruction blows
 * it apart. The events are shared by all targets, so both handlers first check that the hit target
 * is their own. The pieces come from FractureHelper and change layer as soon as they exist.
 */
#include "game/targets/DefaultTargetBehaviour.h"

#include "engine/scene/Layers.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/targets/FractureHelper.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

void DefaultTargetBehaviour::OnEnable() {
    ShootEvents& events = ServicesHub::Instance().GameEventService().ShootEvents();
    Listen(events.TargetDamaged, &DefaultTargetBehaviour::ShootEvents_TargetDamaged);
    Listen(events.TargetDestroyed, &DefaultTargetBehaviour::ShootEvents_TargetDestroyed);
}

// Both handlers dereference the geometry without a check, so a missing one is reported here.
void DefaultTargetBehaviour::OnStart() {
    fractureGeometry = GetComponent<FractureGeometry>();
    if (!fractureGeometry) throw InvalidOperationError("The target has no FractureGeometry");
}

bool DefaultTargetBehaviour::IsOwn(const TargetDef* target) const { return target == GetComponentInParent<TargetDef>(); }

void DefaultTargetBehaviour::ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info) {
    if (IsOwn(info.TargetDef)) HideFromCasts(FractureHelper::Crack(*fractureGeometry));
}

void DefaultTargetBehaviour::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    if (!IsOwn(info.TargetDef)) return;
    // The result may be null; then no layer is changed, but the burst and the colliders below are
    // still handled.
    HideFromCasts(FractureHelper::Explode(*fractureGeometry, force, radius));
    if (burst) burst->SetActive(true);
    // So that other targets' pieces can fall where it was.
    for (Collider* collider : GetComponentsInChildren<Collider>())
        if (!collider->Body()) collider->SetEnabled(false);
}

void DefaultTargetBehaviour::HideFromCasts(const std::shared_ptr<FractureResult>& pieces) {
    if (pieces) pieces->root->SetLayerRecursively(Layers::IgnoreCasts);
}

}  // namespace Mirovane
