#pragma once
#include "game/base/LevelTypes.h"
#include "game/levels/ILevelData.h"

namespace Mirovane::Data {

/// The data of all levels, and how the sun is rotated in each phase of the game.
class LevelsData final : public Asset {
public:
    /// The folder of each type. Currently unused.
    static const OrderedMap<LevelType, std::string>& Folders();
    static const OrderedMap<LevelType, const TypeInfo*>& LevelAssetDataTypes();

    /// Levels of a type repeat cyclically; null if the asset is missing.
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
