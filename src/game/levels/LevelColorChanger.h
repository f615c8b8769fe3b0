#pragma once
#include "engine/render/Renderer.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/levels/LevelsData.h"

namespace Mirovane {

/// Changes its renderer's colour to that of the target that was hit. Later changes to the colours of the whole
/// level still take effect.
class LevelColorChanger final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void ShootEvents_OnTargetHit(const ShootGrindableHitInfo& hitInfo);
    void ChangeColor(const std::optional<Color>& color);
    void ShowLevelMaterial();

    Ref<Renderer> targetRenderer;
    IGameEventService* gameEventService = nullptr;
    Data::LevelsData* levelsData = nullptr;
    Ref<Material> levelMaterial;  // the material shared with the rest of the level
    unsigned levelVersion = 0;    // its version when it was last applied
    REFLECT(LevelColorChanger, Component)
};

}  // namespace Mirovane
