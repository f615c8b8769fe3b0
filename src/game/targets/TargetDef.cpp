/*
 * Keeps the state of a target, applies damage to it and finds targets by index. Changes of health
 * through DecreaseHealth are announced by HealthChanged.
 */
#include "game/targets/TargetDef.h"

#include "game/base/TargetTypeExtension.h"
#include "game/boss/TargetHealthBar.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelController.h"

namespace Mirovane {

void TargetDef::Initialize(int newIndex, Mirovane::TargetType newType, float newHealth, bool finish, float distance,
                           const std::optional<Color>& color) {
    index = newIndex;
    targetType = newType;
    health = newHealth;
    isFinish = finish;
    distanceFromStart = distance;
    levelColor = color;
    // Comes last, because the bars receive this target and may read the values set above.
    for (TargetHealthBar* bar : GetComponentsInChildren<TargetHealthBar>()) bar->Initialize(*this);
}

void TargetDef::DecreaseHealth(float amount) {
    const float previous = health;
    // A tiny remainder, such as 0.000005, becomes exactly 0, and excess damage doesn't make health
    // negative.
    health = WouldBreak(amount) ? 0 : previous - amount;
    if (health <= 0) wasHealthDecreasedToZero = true;
    // Damage to a target already at 0, such as a key, sets the flag above but raises no event.
    if (health != previous) HealthChanged.Raise(this, previous);
}

int TargetDef::KeysReward() const { return TargetTypeExtension::IsKey(targetType) ? 1 : 0; }

TargetDef* TargetsInfo::GetTargetById(int id) const {
    // Empty references are skipped, not dereferenced.
    const auto found = std::ranges::find_if(targets, [id](const Ref<TargetDef>& target) { return target && target->Index() == id; });
    return found == targets.end() ? nullptr : found->Get();
}

std::unique_ptr<TargetsInfo> TargetsInfo::CreateFromLevel(const LevelController& level) { return level.Mode().CreateTargets(); }

}  // namespace Mirovane
