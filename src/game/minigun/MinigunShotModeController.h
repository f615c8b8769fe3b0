#pragma once
#include <limits>

#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/grinding/SingleGrindModeController.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelFinisher.h"
#include "game/levels/MinigunLevelAssetData.h"

namespace Hc::Services {
class ITimeService;
}

namespace Mirovane {

class CannonShotPhysics;
class GrindableRoot;
class IShotPhysics;
class MinigunTargetsMoveController;

/// Copies of the grindable, which are shot again and again in turn.
class MinigunShotsPool {
public:
    MinigunShotsPool(Transform& cannonPhysicsRoot, GrindableRoot& grindableRoot, int capacity);
    /// The next one, ready to be loaded, even if it was still flying.
    IShotPhysics* Pop();
    void Dispose();

private:
    struct Shot {
        Ref<CannonShotPhysics> physics;
        Vector3 spawnPosition;
    };
    std::vector<Shot> shots;
    size_t shotIndexToPop = 0;
};

/// Controls a minigun level: one object is ground, and then shot once per second while the finger is down.
class MinigunShotModeController final : public Component, public ILevelMode {
public:
    static constexpr float ShootPauseTime = 1;

    void Initialize(Data::MinigunLevelAssetData* levelData, MinigunTargetsMoveController* minigunTargetsMoveController);

    Mirovane::SingleGrindModeController* SingleGrindModeController() const { return singleGrindModeController.get(); }
    std::unique_ptr<TargetsInfo> CreateTargets() override { return singleGrindModeController->TargetsFactory()->CreateTargets(); }
    ScreenType ShootingScreen() const override { return ScreenType::ShootingGalleryMinigun; }
    float GetDamage(AimZone) const override { return std::numeric_limits<float>::max(); }
    bool IsAutomatic() const override { return true; }
    /// Depends on the number of shots used.
    float GetProgress(float skill) const override;
    int TargetsDestroyed() const { return targetsDestroyed; }
    /// At least one, and not more than there are.
    int TargetsNeedDestroy() const {
        return std::max(1, std::min(levelData->MinigunTargetsNeedDestroy(), levelData->MinigunTargetsSpawn()));
    }
    int NumberShots() const { return numberShots; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnGrindableLoadedInCannon();
    void MinigunEvents_OnIsShooting(bool value);
    void ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo& hitInfo);
    void ShootEvents_OnShakeCannonShootFinished(Transform* transform);
    void Shoot();
    void LoadNextShot();

    ILevelService* levelService = nullptr;
    IGameEventService* gameEventService = nullptr;
    ITimeService* timeService = nullptr;
    std::unique_ptr<LevelFinisher> levelFinisher;
    Data::MinigunLevelAssetData* levelData = nullptr;
    std::optional<MinigunShotsPool> shotsPool;  // created when the cannon is first loaded
    bool isShooting = false;
    float timerPauseShoot = 0;
    std::unique_ptr<Mirovane::SingleGrindModeController> singleGrindModeController;
    int targetsDestroyed = 0;
    int numberShots = 0;

    REFLECT(MinigunShotModeController, Component)
};

}  // namespace Mirovane
