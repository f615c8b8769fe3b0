#pragma once
#include "engine/render/Renderer.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/levels/LevelsData.h"

namespace Mirovane {

/// Turns the colour of its renderer to that of the target that was hit. Whoever paints the whole level afterwards
/// is seen all the same.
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
    Ref<Material> levelMaterial;  // what the renderer shares with the rest of the level
    unsigned levelVersion = 0;    // of that, when it was last shown
    REFLECT(LevelColorChanger, Component)
};

}  // namespace Mirovane
