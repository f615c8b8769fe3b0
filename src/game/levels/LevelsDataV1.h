/*
 * Two asset classes for old level files, one for boss levels and one for all other kinds. The boss
 * class offers its values through IBossLevelData and further getters, while the default class is
 * plain public data. Neither implements ILevelData, so LevelsData::Get can't return them.
 */
#pragma once
#include "game/levels/BossLevelAssetData.h"
#include "game/levels/ILevelData.h"
#include "game/levels/ShotCurvesSetAssetData.h"

// The original format of level data. No level uses it any more; the classes remain so that old files can be read.

namespace Mirovane::Data {

enum class CannonPhysicsType { None = 0, Cannon = 1, Mortar = 2, ShotCurve = 3 };
REFLECT_ENUM(CannonPhysicsType, None, Cannon, Mortar, ShotCurve)

class BossLevelAssetDataV1 final : public Asset, public IBossLevelData {
public:
    // Forwards to the current boss class, so both formats share one list.
    static const std::vector<TargetType>& PossibleTargetTypes() { return BossLevelAssetData::PossibleTargetTypes(); }
    // Accepts just the three boss targets. The default bossTargetType, None, ends in the
    // exception.
    static EnvironmentType GetEnvironmentType(TargetType bossTargetType) {
        switch (bossTargetType) {
            case TargetType::Boss_Phone:
                return EnvironmentType::BossPhone;
            case TargetType::Boss_Diamond:
                return EnvironmentType::BossDiamond;
            case TargetType::Boss_Safe:
                return EnvironmentType::BossSafe;
            default:
                throw InvalidOperationError();
        }
    }

    const std::vector<GrindableType>& GetGrindables() const override { return grindables; }
    GrindableType GetExtraTryGrindable() const override { return extraGrindableType; }
    TargetType GetBossTargetType() const override { return bossTargetType; }
    // The zone must be a key of the damages map, which starts out empty.
    float GetDamageByZone(AimZone zone) const override { return damages.at(zone); }
    float GetBossHealth() const override { return bossHealth; }
    int GetMoneyPerUnusedGrindable() const override { return moneyPerUnusedGrindable; }
    int GetMoneyPerBossDestroy() const { return moneyPerBossDestroy; }
    bool Judges() const { return judges; }
    // Fixed for bosses, whereas DefaultLevelAssetDataV1 stores it as a field. The method hides the
    // enum of the same name inside this class, hence the Data:: prefix.
    Data::CannonPhysicsType CannonPhysicsType() const { return Data::CannonPhysicsType::Cannon; }
    ShootingGalleryCameraMode GetShootingGalleryCameraMode() const { return shootingGalleryCameraMode; }

private:
    TargetType bossTargetType = TargetType::None;
    float bossHealth = 0;
    OrderedMap<AimZone, float> damages;
    std::vector<GrindableType> grindables;
    GrindableType extraGrindableType = GrindableType::None;
    int moneyPerBossDestroy = 0;
    int moneyPerUnusedGrindable = 0;
    ShootingGalleryCameraMode shootingGalleryCameraMode = ShootingGalleryCameraMode::None;
    bool judges = false;
    REFLECT(BossLevelAssetDataV1, Asset, bossTargetType, bossHealth, damages, grindables, extraGrindableType, moneyPerBossDestroy,
            moneyPerUnusedGrindable, shootingGalleryCameraMode, judges)
};

// Holds the settings of every shooting style side by side: mortar angles, shot curves and minigun
// values exist in each object, and those a level doesn't set keep their defaults.
class DefaultLevelAssetDataV1 final : public Asset {
public:
    enum class ShootingMode { None = 0, Single = 1, Minigun = 2 };

    ShootingMode shootingMode = ShootingMode::Single;
    GrindableType grindableType = GrindableType::None;
    int targetMoneyReward = 0;
    // A member initialiser can't use parentheses directly, so the vector is spelled out to get 9
    // default entries, and 3 below.
    std::vector<TargetInfo> targets = std::vector<TargetInfo>(9);
    std::vector<TargetInfo> finishTargets = std::vector<TargetInfo>(3);
    EnvironmentType environmentType = EnvironmentType::None;
    ShootingGalleryCameraMode shootingGalleryCameraMode = ShootingGalleryCameraMode::None;
    Ref<Material> skyboxMaterial;
    CannonPhysicsType cannonPhysicsType = CannonPhysicsType::Cannon;
    // Unlike MortarLevelAssetData, this class has no check on loading that the zones are complete.
    OrderedMap<AimZone, float> mortarAimToRotation;
    Ref<ShotCurvesSetAssetData> shotCurvesSet;
    int shotCurveCorrectIndex = 0;
    // These four defaults equal those of MinigunLevelAssetData.
    int minigunTargetsSpawn = 20;
    int minigunTargetsNeedDestroy = 3;
    float minigunTargetsSpeed = 7;
    float stepBetweenTargets = 7;
    bool judges = false;

    REFLECT(DefaultLevelAssetDataV1, Asset, shootingMode, grindableType, targetMoneyReward, targets, finishTargets, environmentType,
            shootingGalleryCameraMode, skyboxMaterial, cannonPhysicsType, mortarAimToRotation, shotCurvesSet, shotCurveCorrectIndex,
            minigunTargetsSpawn, minigunTargetsNeedDestroy, minigunTargetsSpeed, stepBetweenTargets, judges)
};
// The enum is nested, so it can be named from outside only once the class is defined.
REFLECT_ENUM(DefaultLevelAssetDataV1::ShootingMode, None, Single, Minigun)

}  // namespace Mirovane::Data
