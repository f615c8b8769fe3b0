#pragma once
#include "engine/base/Ease.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Engine {
class Animator;
}

namespace Mirovane {

/// Moves the boss: hidden while the first shot is loaded, then down into the gallery. Good hits briefly enlarge it.
class BossTargetAnimation final : public Component {
public:
    /// The part that rotates, and is enlarged by hits. Stuck shots are attached to it.
    Transform* RotateRoot() const { return rotateRoot; }

    /// How much a hit in this zone enlarges the boss.
    static float GetPunchScale(AimZone zone);

    /// Called at the end of the animation in which it falls down.
    void Animator_OnFallenDown();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnGrindableMovingToCannonBegan(float duration, const Ease& ease);
    void BossEvents_OnTargetFallDownBegan();
    void ShootEvents_OnAimFinished(const AimFinishEventInfo& info) { lastAimZone = info.AimZone; }
    void ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info);
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);

    Ref<Transform> rotateRoot;
    Ref<Animator> animator;
    IGameEventService* gameEventService = nullptr;
    AimZone lastAimZone = AimZone::None;

    REFLECT_METHODS(Animator_OnFallenDown)
    REFLECT(BossTargetAnimation, Component, rotateRoot)
};

}  // namespace Mirovane
