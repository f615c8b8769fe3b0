#pragma once
#include "engine/effects/ParticleSystem.h"
#include "game/base/Game.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

/// A key floating in the air. When hit, it leaves a burst of light.
class KeyCollectBehaviour final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);

    Ref<Transform> idleMoveRoot;
    Ref<ParticleSystem> collectVfx;

    REFLECT(KeyCollectBehaviour, Component, idleMoveRoot)
};

}  // namespace Mirovane
