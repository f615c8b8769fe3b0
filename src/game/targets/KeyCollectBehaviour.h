#pragma once
#include "engine/effects/ParticleSystem.h"
#include "game/base/Game.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

/// A key that bobs in the air until it is hit, and leaves a burst of light behind.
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
