#include "game/shooting/ShootingService.h"

#include <algorithm>
#include <limits>

#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossModeController.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"

namespace Hc::Services {

using namespace Mirovane;

namespace {

/// Targets that a worse aim costs.
float ZonePenalty(AimZone zone) {
    switch (zone) {
        case AimZone::LightGreen1:
            return 1;
        case AimZone::LightGreen2:
            return 2;
        case AimZone::Yellow1:
            return 3;
        case AimZone::Yellow2:
            return 6;
        case AimZone::Yellow3:
            return 9;
        default:
            return 0;
    }
}

float MortarDamage(AimZone zone) {
    static const OrderedMap<AimZone, float> table{{AimZone::Green, 1.0f},   {AimZone::LightGreen1, 0.9f}, {AimZone::LightGreen2, 0.8f},
                                                  {AimZone::Yellow1, 0.7f}, {AimZone::Yellow2, 0.6f},     {AimZone::Yellow3, 0.5f}};
    return table.at(zone);
}

}  // namespace

ShootingService::ShootingService(std::shared_ptr<ILevelService> levels, const std::shared_ptr<IGameEventService>& gameEventService)
    : levelService(std::move(levels)) {
    gameEventService->ShootEvents().AimFinished.Add(this, &ShootingService::ShootEvents_OnAimFinished);
}

void ShootingService::ShootEvents_OnAimFinished(const AimFinishEventInfo& info) {
    LevelController& level = *levelService->ActiveLevel();
    if (level.SingleShotModeController()) {
        const float progress = GrindableRootExtension::GetProgress(*level.GrindingController()->ActiveGrindable())->CorrectProgress();
        if (level.LevelInfo().LevelData()->LevelType() == LevelType::Mortar) {
            damage = MortarDamage(info.AimZone) * progress;
        } else {
            const auto count = static_cast<float>(level.ShootingGalleryController()->TargetsInfo()->Targets().size());
            damage = progress * GetAbTestData().cannonShotDamageMultiplier * (1 - ZonePenalty(info.AimZone) / count);
        }
        damage = std::max(damage, 0.0f);  // less than nothing would heal what it hits
    } else if (level.BossModeController()) {
        damage = dynamic_cast<Data::IBossLevelData*>(level.LevelInfo().LevelData())->GetDamageByZone(info.AimZone);
    } else if (level.MinigunShotModeController()) {
        damage = std::numeric_limits<float>::max();
    } else {
        throw InvalidOperationError();
    }
}

}  // namespace Hc::Services
