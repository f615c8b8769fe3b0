/*
 * Keeps one face renderer and two materials, which are swapped in its material slot 0 as events
 * arrive.
 */
#pragma once
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "game/base/Game.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

/// The boss's face: it laughs if the player loses.
class BossTargetEmotions final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    // Nothing here puts the idle material back afterwards; OnWake is the one place that sets it.
    void BossEvents_OnLevelLost() { emotionsRenderer->SetMaterial(0, playerLoseMaterial); }
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);

    Ref<MeshRenderer> emotionsRenderer;
    Ref<Material> idleMaterial;
    Ref<Material> playerLoseMaterial;
    REFLECT(BossTargetEmotions, Component, emotionsRenderer, idleMaterial, playerLoseMaterial)
};

}  // namespace Mirovane
