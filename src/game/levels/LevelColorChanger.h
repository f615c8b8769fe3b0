#pragma once
#include "engine/render/Renderer.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/levels/LevelsData.h"

namespace Mirovane {

/// Turns the colour of its renderer to that of the target that was hit.
class LevelColorChanger final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShootEvents_OnTargetHit(const ShootGrindableHitInfo& hitInfo);
    void ChangeColor(const std::optional<Color>& color);

    Ref<Renderer> targetRenderer;
    IGameEventService* gameEventService = nullptr;
    Data::LevelsData* levelsData = nullptr;
    Color colorBackup;
    bool hasBackup = false;
    REFLECT(LevelColorChanger, Component)
};

}  // namespace Mirovane
