#pragma once
#include <optional>

#include "engine/base/Color.h"
#include "engine/render/Material.h"
#include "game/base/LevelTypes.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane::Data {

/// What every level says of itself.
class CommonLevelData {
public:
    bool Judges() const { return judges; }
    EnvironmentType GetEnvironmentType() const { return environmentType; }
    /// The same place in another light: the ending of that template's name.
    const std::string& Hour() const { return hour; }
    /// The start camera, unless the sequence of levels asks for another.
    ShootingGalleryCameraMode GetShootingGalleryCameraMode() const { return shootingGalleryCameraMode; }

private:
    EnvironmentType environmentType = EnvironmentType::None;
    Mirovane::ShootingGalleryCameraMode shootingGalleryCameraMode = ShootingGalleryCameraMode::None;
    std::string hour;
    bool judges = false;
    REFLECT_RECORD(CommonLevelData, environmentType, hour, shootingGalleryCameraMode, judges)
};

struct TargetInfo {
    const std::optional<Color>& LevelColor() const { return levelColor; }
    std::optional<Color> levelColor;  // what the level turns to when this one is hit
    REFLECT_RECORD(TargetInfo, levelColor)
};

class TargetsSequenceLevelData {
public:
    const std::vector<TargetInfo>& Targets() const { return targets; }
    const std::vector<TargetInfo>& FinishTargets() const { return finishTargets; }

private:
    std::vector<TargetInfo> targets = std::vector<TargetInfo>(9);
    std::vector<TargetInfo> finishTargets = std::vector<TargetInfo>(3);
    REFLECT_RECORD(TargetsSequenceLevelData, targets, finishTargets)
};

// What a level's data may offer; gameplay asks for the interface it needs.

class ICommonLevelDataProvider {
public:
    virtual ~ICommonLevelDataProvider() = default;
    virtual const Data::CommonLevelData& CommonLevelData() const = 0;
};

class ILevelData : public ICommonLevelDataProvider {
public:
    virtual Mirovane::LevelType LevelType() const = 0;
};

class ISkyboxProvider {
public:
    virtual ~ISkyboxProvider() = default;
    virtual Material* GetSkyboxMaterial() const = 0;
};

class ILevelGrindableTypeProvider {
public:
    virtual ~ILevelGrindableTypeProvider() = default;
    virtual GrindableType LevelGrindableType() const = 0;
};

class ITargetsSequenceDataProvider {
public:
    virtual ~ITargetsSequenceDataProvider() = default;
    virtual const Data::TargetsSequenceLevelData& TargetsSequenceLevelData() const = 0;
};

class IShotCurvesProvider {
public:
    virtual ~IShotCurvesProvider() = default;
    virtual std::vector<std::string> ShotCurvePaths() const = 0;
    virtual int ShotCurveCorrectIndex() const = 0;
};

class IBossLevelData {
public:
    virtual ~IBossLevelData() = default;
    virtual const std::vector<GrindableType>& GetGrindables() const = 0;
    virtual GrindableType GetExtraTryGrindable() const = 0;
    virtual TargetType GetBossTargetType() const = 0;
    virtual float GetDamageByZone(AimZone zone) const = 0;
    virtual float GetBossHealth() const = 0;
    virtual int GetMoneyPerUnusedGrindable() const = 0;
};

/// The base of the assets, one class for each type of level.
class LevelAssetData : public Asset, public ILevelData {
public:
    const Data::CommonLevelData& CommonLevelData() const override { return commonLevelData; }

private:
    Data::CommonLevelData commonLevelData;
    REFLECT(LevelAssetData, Asset, commonLevelData)
};

class DefaultLevelAssetData final : public LevelAssetData, public ITargetsSequenceDataProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Default; }
    const Data::TargetsSequenceLevelData& TargetsSequenceLevelData() const override { return targetsSequenceLevelData; }

private:
    Data::TargetsSequenceLevelData targetsSequenceLevelData;
    REFLECT(DefaultLevelAssetData, LevelAssetData, targetsSequenceLevelData)
};

class BonusLevelAssetData final : public LevelAssetData,
                                  public ISkyboxProvider,
                                  public ILevelGrindableTypeProvider,
                                  public ITargetsSequenceDataProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Bonus; }
    const Data::TargetsSequenceLevelData& TargetsSequenceLevelData() const override { return targetsSequenceLevelData; }
    GrindableType LevelGrindableType() const override { return grindableType; }
    Material* GetSkyboxMaterial() const override { return skyboxMaterial; }

private:
    Data::TargetsSequenceLevelData targetsSequenceLevelData;
    GrindableType grindableType = GrindableType::None;
    Ref<Material> skyboxMaterial;
    REFLECT(BonusLevelAssetData, LevelAssetData, targetsSequenceLevelData, grindableType, skyboxMaterial)
};

class BossLevelAssetData final : public LevelAssetData, public IBossLevelData {
public:
    static const std::vector<TargetType>& PossibleTargetTypes();

    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Boss; }
    const std::vector<GrindableType>& GetGrindables() const override { return grindables; }
    GrindableType GetExtraTryGrindable() const override { return extraGrindableType; }
    TargetType GetBossTargetType() const override { return bossTargetType; }
    float GetDamageByZone(AimZone zone) const override { return damages.at(zone); }
    float GetBossHealth() const override { return bossHealth; }
    int GetMoneyPerUnusedGrindable() const override { return moneyPerUnusedGrindable; }

private:
    TargetType bossTargetType = TargetType::None;
    float bossHealth = 0;
    OrderedMap<AimZone, float> damages;
    std::vector<GrindableType> grindables;
    GrindableType extraGrindableType = GrindableType::None;
    int moneyPerUnusedGrindable = 0;
    REFLECT(BossLevelAssetData, LevelAssetData, bossTargetType, bossHealth, damages, grindables, extraGrindableType,
            moneyPerUnusedGrindable)
};

class MinigunLevelAssetData final : public LevelAssetData, public ILevelGrindableTypeProvider, public ISkyboxProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Minigun; }
    GrindableType LevelGrindableType() const override { return grindableType; }
    Material* GetSkyboxMaterial() const override { return skyboxMaterial; }
    int MinigunTargetsSpawn() const { return minigunTargetsSpawn; }
    int MinigunTargetsNeedDestroy() const { return minigunTargetsNeedDestroy; }
    float MinigunTargetsSpeed() const { return minigunTargetsSpeed; }
    float StepBetweenTargets() const { return stepBetweenTargets; }

private:
    GrindableType grindableType = GrindableType::None;
    Ref<Material> skyboxMaterial;
    int minigunTargetsSpawn = 20;
    int minigunTargetsNeedDestroy = 3;
    float minigunTargetsSpeed = 7;
    float stepBetweenTargets = 7;
    REFLECT(MinigunLevelAssetData, LevelAssetData, grindableType, skyboxMaterial, minigunTargetsSpawn, minigunTargetsNeedDestroy,
            minigunTargetsSpeed, stepBetweenTargets)
};

class MortarLevelAssetData final : public LevelAssetData, public ILevelGrindableTypeProvider, public ISkyboxProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Mortar; }
    GrindableType LevelGrindableType() const override { return grindableType; }
    Material* GetSkyboxMaterial() const override { return skyboxMaterial; }
    /// The barrel's pitch for each zone, in degrees.
    const OrderedMap<AimZone, float>& MortarAimToRotation() const { return mortarAimToRotation; }

private:
    OrderedMap<AimZone, float> mortarAimToRotation;
    GrindableType grindableType = GrindableType::None;
    Ref<Material> skyboxMaterial;
    REFLECT(MortarLevelAssetData, LevelAssetData, mortarAimToRotation, grindableType, skyboxMaterial)
};

/// Curves that shots may fly along, by path, from the leftmost to the rightmost.
class ShotCurvesSetAssetData final : public Asset {
public:
    std::vector<std::string> CurvePathsLeftToRight() const;

private:
    std::vector<std::string> curvePathsLeftToRight;
    REFLECT(ShotCurvesSetAssetData, Asset, curvePathsLeftToRight)
};

class ShotCurvesLevelAssetData final : public LevelAssetData, public IShotCurvesProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::ShotCurves; }
    std::vector<std::string> ShotCurvePaths() const override { return shotCurvesSet->CurvePathsLeftToRight(); }
    int ShotCurveCorrectIndex() const override { return shotCurveCorrectIndex; }

private:
    Ref<ShotCurvesSetAssetData> shotCurvesSet;
    int shotCurveCorrectIndex = 0;
    REFLECT(ShotCurvesLevelAssetData, LevelAssetData, shotCurvesSet, shotCurveCorrectIndex)
};

/// Every level's data, and how the light turns with the phases of the game.
class LevelsData final : public Asset {
public:
    /// Levels of a type repeat in a cycle; none when the asset is missing.
    ILevelData* Get(LevelType levelType, int levelIndex) const;
    int GetCount(LevelType levelType) const { return static_cast<int>(levelsAssetDataPaths.at(levelType).size()); }
    const OrderedMap<LevelType, std::vector<std::string>>& LevelsAssetDataPaths() const { return levelsAssetDataPaths; }
    float ColorChangerDuration() const { return colorChangerDuration; }
    const Vector3& LightRotationOnMenu() const { return lightRotationOnMenu; }
    const Vector3& LightRotationOnGrinder() const { return lightRotationOnGrinder; }
    const Vector3& LightRotationOnCannon() const { return lightRotationOnCannon; }
    const Vector3& LightRotationOnMetaShop() const { return lightRotationOnMetaShop; }
    const Vector3& LightRotationOnPowerMeter() const { return lightRotationOnPowerMeter; }

private:
    OrderedMap<LevelType, std::vector<std::string>> levelsAssetDataPaths;
    float colorChangerDuration = 0;
    Vector3 lightRotationOnMenu, lightRotationOnGrinder, lightRotationOnCannon, lightRotationOnMetaShop, lightRotationOnPowerMeter;
    REFLECT(LevelsData, Asset, levelsAssetDataPaths, colorChangerDuration, lightRotationOnMenu, lightRotationOnGrinder,
            lightRotationOnCannon, lightRotationOnMetaShop, lightRotationOnPowerMeter)
};

}  // namespace Mirovane::Data

namespace Mirovane::LevelTypeExtension {
/// Bonus, minigun and mortar levels have the bonus variants of the screens.
inline bool IsBonus(LevelType type) { return type == LevelType::Bonus || type == LevelType::Minigun || type == LevelType::Mortar; }
}  // namespace Mirovane::LevelTypeExtension
