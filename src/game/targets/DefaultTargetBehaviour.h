#pragma once
#include "engine/cutting/FractureGeometry.h"
#include "game/base/Game.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

class TargetDef;

/// A normal target cracks when it is damaged, and bursts when it is destroyed.
class DefaultTargetBehaviour final : public Component {
protected:
    void OnEnable() override;
    void OnStart() override;

private:
    bool IsOwn(const TargetDef* target) const;
    void ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info);
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);
    /// So that flying pieces don't stop the shot before it reaches the next target.
    static void HideFromCasts(const std::shared_ptr<FractureResult>& pieces);

    float force = 0;
    float radius = 0;
    Ref<SceneObject> burst;  // smoke and a flash, activated when it breaks; optional
    Ref<FractureGeometry> fractureGeometry;

    REFLECT(DefaultTargetBehaviour, Component, force, radius, burst)
};

}  // namespace Mirovane
