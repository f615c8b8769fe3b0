#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/boss/BossModeTargetsFactory.h"
#include "game/grinding/GrindableInCannonMotion.h"
#include "game/levels/ILevelData.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelFinisher.h"

namespace Hc::Services {
class ILevelService;
class IShootingService;
}  // namespace Hc::Services

namespace Mirovane {

class GrindableRoot;
class GrindablesRack;

/// Controls a boss level: several objects are ground and put on a rack, then shot at the boss one by one, each
/// at a different sector. If they weren't enough, the player can earn an extra one.
class BossModeController final : public Component, public ILevelMode {
public:
    void Initialize(Data::IBossLevelData* bossData);

    Data::IBossLevelData* LevelData() const { return levelData; }
    BossModeTargetsFactory* TargetsFactory() const { return targetsFactory.get(); }
    std::unique_ptr<TargetsInfo> CreateTargets() override { return targetsFactory->CreateTargets(); }
    float GetDamage(AimZone zone) const override { return levelData->GetDamageByZone(zone); }
    bool ReturnsToGrinding() const override { return true; }
    bool IsTargetDestroyed() const { return isTargetDestroyed; }
    bool WasExtraTryUsed() const { return wasExtraTryUsed; }
    /// Where the next shot should hit the boss, as an angle around its centre.
    float GetLaunchingShootingSectorAngleDeg() const { return shootingSectorsAnglesDeg.at(launchingIndex); }
    int GetGrindablesCount() const { return static_cast<int>(levelData->GetGrindables().size()); }
    int GetFinishedGrindablesCount() const { return static_cast<int>(grindables.size()); }
    int GetNotLaunchedGrindablesCount() const { return GetFinishedGrindablesCount() - static_cast<int>(launchingIndex); }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnGrindStarted();
    void GrindEvents_OnTouchBegan();
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo& info);
    void BossEvents_OnTargetFallDownEnded() { GoToShooting(); }
    void BossEvents_OnExtraTryResponse(const BossExtraTryResult& result);
    void ShootEvents_OnCannonShot() { ++launchingIndex; }
    void ShootEvents_OnTargetApproaching(const TargetApproachingInfo& info);
    void ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo&) { isTargetDestroyed = true; }
    void ShootEvents_OnShootFinished(const ShootFinishEventInfo&) { LoadGrindableToCannonIfNeeded(); }

    void ActivateGrindableIfNeeded();
    void LoadGrindableToCannonIfNeeded();
    void GoToShooting();
    void WinLevel();
    void LoseLevel();

    ILevelService* levelService = nullptr;
    IGameEventService* gameEventService = nullptr;
    IShootingService* shootingService = nullptr;
    GrindableInCannonMotion grindableInCannonMotion;
    std::unique_ptr<SlowMotionHelper> slowMotionHelper;
    std::unique_ptr<LevelFinisher> levelFinisher;
    Ref<GrindablesRack> rack;
    std::vector<Ref<GrindableRoot>> grindables;   // in the order in which they were ground
    std::vector<float> shootingSectorsAnglesDeg;  // one per shot, including the extra one
    size_t grindingIndex = 0;
    int nextRackSlotIndex = 0;
    size_t launchingIndex = 0;
    Data::IBossLevelData* levelData = nullptr;
    std::unique_ptr<BossModeTargetsFactory> targetsFactory;
    bool isTargetDestroyed = false;
    bool wasExtraTryUsed = false;

    REFLECT(BossModeController, Component)
};

}  // namespace Mirovane
