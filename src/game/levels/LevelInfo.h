#pragma once
#include "game/levels/ILevelData.h"
#include "game/levels/LevelsData.h"

namespace Mirovane {

/// An entry of the level sequence: type, index within that type, and camera.
class LevelInfo {
public:
    LevelInfo(Mirovane::LevelType type, int number, Mirovane::ShootingGalleryCameraMode shootingGalleryCameraMode);

    int LevelIndex() const { return levelIndex; }  // starts at 0 for each type
    Mirovane::LevelType LevelType() const { return levelType; }
    /// None: the level's own camera.
    Mirovane::ShootingGalleryCameraMode ShootingGalleryCameraMode() const { return shootingGalleryCameraMode; }
    Data::ILevelData* LevelData() const { return levelsData->Get(levelType, levelIndex); }

private:
    Data::LevelsData* levelsData;
    int levelIndex;
    Mirovane::LevelType levelType;
    Mirovane::ShootingGalleryCameraMode shootingGalleryCameraMode;
};

/// The level sequence, parsed from short codes: "a1s,a2aa,e1af".
///
/// A code consists of a letter for the `LevelType` (a: Default, b: Bonus, c: Boss, d: Minigun, e: Mortar, f:
/// ShotCurves), the level's number within that type, and letters for the `ShootingGalleryCameraMode`: a to z for 1 to
/// 26, aa to af for 27 to 32. Without these the level's own camera is used.
class LevelGroups {
public:
    /// Throws a format error for a code without a number.
    explicit LevelGroups(const std::string& levels);

    /// The sequence repeats from the beginning. Throws an argument error for numbers below 1.
    const LevelInfo& GetLevelInfo(int currentLevel) const { return GetLevelInfoByIndex(GetLevelIndex(currentLevel)); }
    int GetLevelIndex(int currentLevel) const;
    const LevelInfo& GetLevelInfoByIndex(int index) const;
    int GetLevelsCount() const { return static_cast<int>(levels.size()); }

    static LevelInfo ParseLevelStringItem(std::string_view item);

private:
    std::vector<LevelInfo> levels;
};

}  // namespace Mirovane
