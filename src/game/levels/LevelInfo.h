#pragma once
#include "game/levels/ILevelData.h"
#include "game/levels/LevelsData.h"

namespace Mirovane {

/// One level of the sequence: its type, its place among the levels of that type, and its camera.
class LevelInfo {
public:
    LevelInfo(Mirovane::LevelType type, int number, Mirovane::ShootingGalleryCameraMode shootingGalleryCameraMode);

    int LevelIndex() const { return levelIndex; }  // from 0, within the type
    Mirovane::LevelType LevelType() const { return levelType; }
    /// None leaves the choice to the level's own data.
    Mirovane::ShootingGalleryCameraMode ShootingGalleryCameraMode() const { return shootingGalleryCameraMode; }
    Data::ILevelData* LevelData() const { return levelsData->Get(levelType, levelIndex); }

private:
    Data::LevelsData* levelsData;
    int levelIndex;
    Mirovane::LevelType levelType;
    Mirovane::ShootingGalleryCameraMode shootingGalleryCameraMode;
};

/// The sequence of levels, parsed from short codes: "a1s,a2aa,e1af".
///
/// A code is a letter for the type, the number of the level within the type, and letters for the
/// camera: a to z for the modes 1 to 26, aa to af for 27 to 32.
class LevelGroups {
public:
    /// A code without a number is a format error.
    explicit LevelGroups(const std::string& levels);

    /// The sequence begins again after its end. A level number below 1 is an argument error.
    const LevelInfo& GetLevelInfo(int currentLevel) const { return GetLevelInfoByIndex(GetLevelIndex(currentLevel)); }
    int GetLevelIndex(int currentLevel) const;
    const LevelInfo& GetLevelInfoByIndex(int index) const;
    int GetLevelsCount() const { return static_cast<int>(levels.size()); }

    static LevelInfo ParseLevelStringItem(std::string_view item);

private:
    std::vector<LevelInfo> levels;
};

}  // namespace Mirovane
