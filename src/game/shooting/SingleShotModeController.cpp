/*
 * Runs a level in which one ground object is fired once. Initialize chooses the factory for the
 * targets, and when the object is loaded into the cannon, it is wrapped in a flight and handed to
 * the gallery controller. GetDamage then turns grinding progress and aim into the strength of the
 * shot, which the shooting service holds while targets break. Destroyed targets can trigger slow
 * motion, and the end of the shot finishes the level.
 */
#include "game/shooting/SingleShotModeController.h"

#include <algorithm>

#include "game/ServicesHub.h"
#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/gui/ConfettiHelper.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/ShootingService.h"
#include "game/shooting/ShotPhysics.h"
#include "game/targets/MortarTargetsFactory.h"
#include "game/targets/ShotCurveTargetsFactory.h"
#include "game/targets/StraightLineTargetsFactory.h"

namespace Mirovane {

namespace {

/// How many targets a worse aim costs.
float ZonePenalty(AimZone zone) {
    // Green, like any zone not listed, costs nothing.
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
    // Unlike the penalties above, this table has no default, so a new zone needs an entry here.
    return table.at(zone);
}

}  // namespace

void SingleShotModeController::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    shootingService = &ServicesHub::Instance().ShootingService();
    slowMotionHelper = std::make_unique<SlowMotionHelper>();
    levelFinisher = std::make_unique<LevelFinisher>(*gameEventService);
}

void SingleShotModeController::OnEnable() {
    Listen(gameEventService->ShootEvents().TargetDestroyed, &SingleShotModeController::ShootEvents_OnTargetDestroyed);
    Listen(gameEventService->ShootEvents().ShootFinished, &SingleShotModeController::ShootEvents_OnShootFinished);
    Listen(gameEventService->GrindEvents().GrindableLoadedInCannon, &SingleShotModeController::GrindEvents_OnGrindableLoadedInCannon);
}

void SingleShotModeController::OnDestroy() {
    slowMotionHelper->Clear();
    levelFinisher->Clear();
    // This one is made in Initialize and not in OnWake, so it may still be missing when the
    // component is destroyed.
    if (singleGrindModeController) singleGrindModeController->Clear();
}

void SingleShotModeController::Initialize(LevelType, Data::ILevelData* levelData) {
    ServicesHub& hub = ServicesHub::Instance();
    // The three factories take the same services. The template argument can't be deduced, hence
    // the explicit operator() calls below.
    const auto create = [&]<class Factory>() -> std::unique_ptr<ITargetsInfoFactory> {
        return std::make_unique<Factory>(hub.PlayerDataService(), *levelService, hub.ShopService(), hub.AssetServices());
    };
    // The level data decides the type; the first parameter is not used.
    const LevelType type = levelData->LevelType();
    singleGrindModeController = std::make_unique<Mirovane::SingleGrindModeController>(
        *levelData, type == LevelType::Mortar       ? create.operator()<MortarTargetsFactory>()
                    : type == LevelType::ShotCurves ? create.operator()<ShotCurveTargetsFactory>()
                                                    : create.operator()<StraightLineTargetsFactory>());
}

float SingleShotModeController::GetDamage(AimZone zone) const {
    const LevelController& level = *levelService->ActiveLevel();
    const float progress = GrindableRootExtension::GetProgress(*level.GrindingController()->ActiveGrindable())->CorrectProgress();
    if (progress <= 0) return 0;  // negative damage would heal targets
    // Mortar damage depends neither on the number of targets nor on the multiplier: progress 0.5
    // in Yellow2 gives 0.6 * 0.5 = 0.3.
    if (level.LevelInfo().LevelData()->LevelType() == LevelType::Mortar) return MortarDamage(zone) * progress;
    const auto count = static_cast<float>(level.ShootingGalleryController()->TargetsInfo()->Targets().size());
    // The penalty is a share of all targets. With progress 0.8, multiplier 1 and 10 targets,
    // Yellow1 gives 0.8 * (1 - 3 / 10) = 0.56. With 3 targets, Yellow3 would give 1 - 9 / 3 = -2,
    // so the result is held at 0.
    return std::max(0.0f, progress * GetAbTestData().cannonShotDamageMultiplier * (1 - ZonePenalty(zone) / count));
}

void SingleShotModeController::GrindEvents_OnGrindableLoadedInCannon() {
    const LevelController& level = *levelService->ActiveLevel();
    // Creating the flight also moves the active grindable below it, so this changes the scene as
    // well as loading the cannon.
    level.ShootingGalleryController()->LoadCannon(ShotPhysicsFactory::CreateFromActiveLevel(level));
}

// Slow motion before the last target, or before one that will stop the shot.
void SingleShotModeController::ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo& hitInfo) {
    const TargetsInfo& targets = *levelService->ActiveLevel()->ShootingGalleryController()->TargetsInfo();
    const int nextIndex = hitInfo.TargetDef->Index() + 1;
    const TargetDef* next = targets.GetTargetById(nextIndex);
    // There is no next target after the last one, and then nothing happens. Of 10 targets,
    // breaking index 8 makes nextIndex 9, and 9 + 1 equals the size, so the last one is ahead.
    // Damage equal to the health counts as a stop too.
    if (next && (shootingService->Damage() <= next->Health() || static_cast<int>(targets.Targets().size()) == nextIndex + 1))
        slowMotionHelper->Run(SlowMotionHelper::SetDuration);
}

void SingleShotModeController::ShootEvents_OnShootFinished(const ShootFinishEventInfo& info) {
    // A shot can end without a final target, so the pointer is checked first.
    if (info.FinalTarget && info.FinalTarget->IsFinish()) ConfettiHelper::Show();
    // Runs whether or not the finish was reached, as there is no second shot.
    levelFinisher->Run(2);
}

}  // namespace Mirovane
