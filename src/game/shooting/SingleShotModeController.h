/*
 * Ties grinding, targets and the shot together for levels that end with their only shot. It is a
 * scene component and at the same time the mode that the level asks for targets and damage. Setup
 * has two stages: OnWake fetches the services and makes the helpers, and Initialize adds what
 * depends on the level data.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/grinding/SingleGrindModeController.h"
#include "game/levels/ILevelData.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelFinisher.h"

namespace Hc::Services {
class IShootingService;
}

namespace Mirovane {

/// Controls levels with one object and one shot.
class SingleShotModeController final : public Component, public ILevelMode {
public:
    void Initialize(LevelType levelType, Data::ILevelData* levelData);
    // Null until Initialize has run. The caller gets a view and not ownership.
    Mirovane::SingleGrindModeController* SingleGrindModeController() const { return singleGrindModeController.get(); }
    // Needs Initialize first, because it goes straight through the grind controller to its
    // factory.
    std::unique_ptr<TargetsInfo> CreateTargets() override { return singleGrindModeController->TargetsFactory()->CreateTargets(); }
    float GetDamage(AimZone zone) const override;
    bool EndsWithShot() const override { return true; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnGrindableLoadedInCannon();
    void ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo& hitInfo);
    void ShootEvents_OnShootFinished(const ShootFinishEventInfo& info);

    // The services belong to the hub and are only borrowed here.
    ILevelService* levelService = nullptr;
    IGameEventService* gameEventService = nullptr;
    IShootingService* shootingService = nullptr;
    std::unique_ptr<SlowMotionHelper> slowMotionHelper;
    std::unique_ptr<LevelFinisher> levelFinisher;
    std::unique_ptr<Mirovane::SingleGrindModeController> singleGrindModeController;

    REFLECT(SingleShotModeController, Component)
};

}  // namespace Mirovane
