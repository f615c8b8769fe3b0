/*
 * Plays the boss's movements and its reaction to hits by turning game events into animator
 * triggers and one scale tween. A fall starts with an event, which sets a trigger, and ends when
 * Animator_OnFallenDown reports back to the boss events. The zone of the last finished aim is kept
 * in lastAimZone until damage arrives, so the aim has to be reported before the hit it belongs to.
 */
#include "game/boss/BossTargetAnimation.h"

#include "engine/animation/Animator.h"
#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

float BossTargetAnimation::GetPunchScale(AimZone zone) {
    switch (zone) {
        case AimZone::Green:
            return 0.15f;
        case AimZone::LightGreen1:
        case AimZone::LightGreen2:
            return 0.1f;
        // Other zones, including the initial None, give a punch of zero, so the boss keeps its
        // size.
        default:
            return 0;
    }
}

void BossTargetAnimation::OnWake() {
    // Must be set before OnEnable, which subscribes through this pointer.
    gameEventService = &ServicesHub::Instance().GameEventService();
    animator = GetComponent<Animator>();
}

void BossTargetAnimation::OnEnable() {
    ShootEvents& shootEvents = gameEventService->ShootEvents();
    Listen(gameEventService->GrindEvents().GrindableMovingToCannonBegan, &BossTargetAnimation::GrindEvents_OnGrindableMovingToCannonBegan);
    Listen(gameEventService->BossEvents().TargetFallDownBegan, &BossTargetAnimation::BossEvents_OnTargetFallDownBegan);
    Listen(shootEvents.AimFinished, &BossTargetAnimation::ShootEvents_OnAimFinished);
    Listen(shootEvents.TargetDamaged, &BossTargetAnimation::ShootEvents_TargetDamaged);
    Listen(shootEvents.TargetDestroyed, &BossTargetAnimation::ShootEvents_TargetDestroyed);
}

void BossTargetAnimation::OnDestroy() { Tweens::Kill(this); }

void BossTargetAnimation::GrindEvents_OnGrindableMovingToCannonBegan(float, const Ease&) {
    // Only the first shot is loaded without the boss.
    gameEventService->GrindEvents().GrindableMovingToCannonBegan.Remove(this,
                                                                        &BossTargetAnimation::GrindEvents_OnGrindableMovingToCannonBegan);
    static const Animator::Parameter offscreen("Offscreen");
    animator->SetTrigger(offscreen);
}

void BossTargetAnimation::BossEvents_OnTargetFallDownBegan() {
    static const Animator::Parameter fallDown("FallDown");
    animator->SetTrigger(fallDown);
}

void BossTargetAnimation::Animator_OnFallenDown() { gameEventService->BossEvents().EndTargetFallDown(); }

void BossTargetAnimation::ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info) {
    // The event also arrives for hits on other targets; without this check they would enlarge this
    // boss too.
    if (info.TargetDef != GetComponentInParent<TargetDef>()) return;
    // After a Green aim the punch is 0.15 on each axis for 0.2 seconds. The id lets OnDestroy stop
    // a punch that is still running.
    Tweens::PunchScale(rotateRoot, 0.2f, {.punch = Vector3(GetPunchScale(lastAimZone)), .vibrato = 10, .elasticity = 1}).SetId(this);
}

void BossTargetAnimation::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    // With the animator off, a destroyed boss is no longer moved by its clips.
    if (info.TargetDef == GetComponentInParent<TargetDef>()) animator->SetEnabled(false);
}

}  // namespace Mirovane
