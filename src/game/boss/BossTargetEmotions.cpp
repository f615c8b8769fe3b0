/*
 * Shows the idle face from waking, changes it when the level is lost and hides it when the boss is
 * destroyed.
 */
#include "game/boss/BossTargetEmotions.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

void BossTargetEmotions::OnWake() { emotionsRenderer->SetMaterial(0, idleMaterial); }

void BossTargetEmotions::OnEnable() {
    IGameEventService& events = ServicesHub::Instance().GameEventService();
    Listen(events.BossEvents().LevelLost, &BossTargetEmotions::BossEvents_OnLevelLost);
    Listen(events.ShootEvents().TargetDestroyed, &BossTargetEmotions::ShootEvents_TargetDestroyed);
}

void BossTargetEmotions::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    // The lookup covers just this object, not its parents, so the component has to sit beside the
    // TargetDef.
    if (info.TargetDef == GetComponent<TargetDef>()) emotionsRenderer->Owner().SetActive(false);
}

}  // namespace Mirovane
