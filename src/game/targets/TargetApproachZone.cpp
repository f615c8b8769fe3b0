/*
 * Turns a shot's entry into the trigger into an ApproachTarget event that carries the distance
 * left to the point it will hit.
 */
#include "game/targets/TargetApproachZone.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/shooting/CannonShot.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

void TargetApproachZone::OnTriggerEnter(Collider& other) {
    auto* shot = other.GetComponentInParent<CannonShot>();
    auto* target = GetComponentInParent<TargetDef>();
    if (!shot || !target || shot == approaching) return;
    const std::optional<RaycastHit> hit = CannonShot::TryFindGrindableHit(shot->GetTransform(), *target);
    if (!hit) return;
    // Stored only once a hit is found, so a shot that entered without one can still be reported on
    // a later entry.
    approaching = shot;
    ServicesHub::Instance().GameEventService().ShootEvents().ApproachTarget(
        {shot, target, glm::distance(shot->GetTransform().Position(), hit->point)});
}

}  // namespace Mirovane
