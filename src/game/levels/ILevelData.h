/*
 * Describes what a level's data can offer, split into small interfaces so that code can ask for
 * one aspect instead of a concrete asset class. ILevelData is the part that every level has; the
 * others can be found with a dynamic cast, as LevelAssetData::OnLoaded does for the grindable type
 * and LevelController::Initialize for boss data. The record classes hold the reflected settings
 * and give read-only access to them.
 */
#pragma once
#include <optional>

#include "engine/render/Material.h"
#include "game/base/LevelTypes.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane::Data {

/// Settings common to all levels.
class CommonLevelData {
public:
    bool Judges() const { return judges; }
    EnvironmentType GetEnvironmentType() const { return environmentType; }
    /// Selects a variant of the same place with other lighting: the suffix of that template's name.
    const std::string& Lighting() const { return lighting; }
    /// The initial camera, unless the level sequence overrides it.
    ShootingGalleryCameraMode GetShootingGalleryCameraMode() const { return shootingGalleryCameraMode; }

private:
    // None counts as missing: LevelAssetData::OnLoaded throws for it, so a level that loaded has a
    // real environment.
    EnvironmentType environmentType = EnvironmentType::None;
    // None is allowed here. If the level sequence has None as well, the resolved start mode stays
    // None.
    Mirovane::ShootingGalleryCameraMode shootingGalleryCameraMode = ShootingGalleryCameraMode::None;
    std::string lighting;
    bool judges = false;
    REFLECT_RECORD(CommonLevelData, environmentType, lighting, shootingGalleryCameraMode, judges)
};

class TargetInfo {
public:
    /// The level's colour after this target is hit.
    const std::optional<Color>& LevelColor() const { return levelColor; }

private:
    // When empty, LevelColorChanger goes back to the colour of the level's shared material instead
    // of keeping that of the previous hit.
    std::optional<Color> levelColor;
    REFLECT_RECORD(TargetInfo, levelColor)
};

class TargetsSequenceLevelData {
public:
    const std::vector<TargetInfo>& Targets() const { return targets; }
    const std::vector<TargetInfo>& FinishTargets() const { return finishTargets; }

private:
    // Starts with nine entries, and finishTargets with three, all without a colour, so data that
    // sets neither list still has entries to read.
    std::vector<TargetInfo> targets = std::vector<TargetInfo>(9);
    std::vector<TargetInfo> finishTargets = std::vector<TargetInfo>(3);
    REFLECT_RECORD(TargetsSequenceLevelData, targets, finishTargets)
};

// Optional settings of a level; gameplay code requests the interface that it needs.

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

/// Currently unused.
class IEnvironmentProvider {
public:
    virtual ~IEnvironmentProvider() = default;
    virtual Mirovane::EnvironmentType EnvironmentType() const = 0;
};

// LevelController::Initialize gets this by a dynamic cast from ILevelData and hands it to the boss
// mode, so the asset of a boss level must implement both interfaces.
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

}  // namespace Mirovane::Data
