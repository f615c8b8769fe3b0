#include "game/levels/LevelColorChanger.h"

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

void LevelColorChanger::OnWake() {
    targetRenderer = GetComponent<Renderer>();
    gameEventService = &ServicesHub::Instance().GameEventService();
    levelsData = Data::DataHub::Instance().Levels();
}

void LevelColorChanger::OnEnable() {
    Listen(gameEventService->ShootEvents().TargetDamaged, &LevelColorChanger::ShootEvents_OnTargetHit);
    Listen(gameEventService->ShootEvents().TargetDestroyed, &LevelColorChanger::ShootEvents_OnTargetHit);
    colorBackup = targetRenderer->OwnMaterial().GetColor();
    hasBackup = true;
}

void LevelColorChanger::OnDestroy() {
    Tweens::Kill(this);
    if (hasBackup && targetRenderer) targetRenderer->OwnMaterial().SetColor(colorBackup);
}

void LevelColorChanger::ShootEvents_OnTargetHit(const ShootGrindableHitInfo& hitInfo) { ChangeColor(hitInfo.TargetDef->LevelColor()); }

void LevelColorChanger::ChangeColor(const std::optional<Color>& color) {
    Tweens::Kill(this);
    Tweens::To([this] { return targetRenderer->OwnMaterial().GetColor(); },
               [this](const Color& value) { targetRenderer->OwnMaterial().SetColor(value); }, color.value_or(colorBackup),
               levelsData->ColorChangerDuration())
        .SetTarget(this)
        .SetId(this);
}

}  // namespace Mirovane
