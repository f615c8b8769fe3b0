#pragma once
#include "engine/cutting/FractureGeometry.h"
#include "game/base/Game.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

class TargetDef;

/// Shots that hit the boss stay stuck in it; when it is beaten, it bursts together with them.
class BossTargetBehaviour final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info);
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);
    void AttachShotsToPieces(TargetDef& target, Transform& pieces);

    float force = 0;
    float radius = 0;
    Ref<FractureGeometry> preFracturedGeometry;

    REFLECT(BossTargetBehaviour, Component, force, radius)
};

}  // namespace Mirovane
