/*
 * Keeps the damage budget of a shot, which the mode of the active level works out from the aim
 * zone as soon as the aim is fixed.
 */
#include "game/shooting/ShootingService.h"

#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelService.h"

namespace Hc::Services {

using namespace Mirovane;

ShootingService::ShootingService(std::shared_ptr<ILevelService> levels, const std::shared_ptr<IGameEventService>& gameEventService)
    : levelService(std::move(levels)) {
    gameEventService->ShootEvents().AimFinished.Add(this, &ShootingService::ShootEvents_OnAimFinished);
}

void ShootingService::ShootEvents_OnAimFinished(const AimFinishEventInfo& info) {
    // Assigned, not added, so nothing left over from the last shot carries on.
    damage = levelService->ActiveLevel()->Mode().GetDamage(info.AimZone);
}

}  // namespace Hc::Services
