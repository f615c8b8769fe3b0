#pragma once
#include "engine/cutting/FractureGeometry.h"
#include "game/base/Game.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

class TargetDef;

/// An ordinary target cracks when a shot damages it, and bursts when it is destroyed.
class DefaultTargetBehaviour final : public Component {
protected:
    void OnEnable() override;
    void OnStart() override;

private:
    bool IsOwn(const TargetDef* target) const;
    void ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info);
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);
    /// Pieces in the air must not catch the shot before the next target does.
    static void HideFromCasts(const std::shared_ptr<FractureResult>& pieces);

    float force = 0;
    float radius = 0;
    Ref<SceneObject> burst;  // puffs and a flash, switched on when it breaks; may be missing
    Ref<FractureGeometry> fractureGeometry;

    REFLECT(DefaultTargetBehaviour, Component, force, radius, burst)
};

}  // namespace Mirovane
