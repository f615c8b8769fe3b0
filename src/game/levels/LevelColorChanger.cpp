/*
 * Fades one renderer to a target's colour when that target is damaged or destroyed. The tween
 * works on the renderer's own material, so the shared level material keeps its colour. OnUpdate
 * compares the shared material's version with the one last applied, and a difference ends the fade
 * and puts the shared material back.
 */
#include "game/levels/LevelColorChanger.h"

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/targets/TargetDef.h"
#include "game/ua/UaWallsColor.h"

namespace Mirovane {

void LevelColorChanger::OnWake() {
    targetRenderer = GetComponent<Renderer>();
    levelMaterial = targetRenderer->SharedMaterial();
    gameEventService = &ServicesHub::Instance().GameEventService();
    levelsData = Data::DataHub::Instance().Levels();
}

void LevelColorChanger::OnEnable() {
    Listen(gameEventService->ShootEvents().TargetDamaged, &LevelColorChanger::ShootEvents_OnTargetHit);
    Listen(gameEventService->ShootEvents().TargetDestroyed, &LevelColorChanger::ShootEvents_OnTargetHit);
}

void LevelColorChanger::OnUpdate() {
    if (levelMaterial && levelMaterial->Version() != levelVersion) ShowLevelMaterial();
}

void LevelColorChanger::OnDestroy() {
    if (targetRenderer && levelMaterial) ShowLevelMaterial();
}

void LevelColorChanger::ShowLevelMaterial() {
    Tweens::Kill(this);
    targetRenderer->SetMaterial(0, levelMaterial);
    levelVersion = levelMaterial->Version();
}

void LevelColorChanger::ShootEvents_OnTargetHit(const ShootGrindableHitInfo& hitInfo) {
    // Looked up on each hit, because the component is optional and its forced colour takes
    // precedence over that of the target.
    const auto* walls = GetComponent<UaWallsColor>();
    if (levelMaterial && !(walls && walls->IsForced())) ChangeColor(hitInfo.TargetDef->LevelColor());
}

void LevelColorChanger::ChangeColor(const std::optional<Color>& color) {
    // A second hit during a fade replaces the first one, and the new tween starts from the colour
    // reached so far. Without this, two tweens would write the same colour.
    Tweens::Kill(this);
    Tweens::To([this] { return targetRenderer->OwnMaterial().GetColor(); },
               [this](const Color& value) { targetRenderer->OwnMaterial().SetColor(value); }, color.value_or(levelMaterial->GetColor()),
               levelsData->ColorChangerDuration())
        .SetTarget(this)
        .SetId(this);
}

}  // namespace Mirovane
