#include "game/levels/LevelsData.h"

#include "engine/resources/Resources.h"
#include "game/base/Paths.h"

namespace Mirovane::Data {

const std::vector<TargetType>& BossLevelAssetData::PossibleTargetTypes() {
    static const std::vector<TargetType> types{TargetType::Boss_Phone, TargetType::Boss_Diamond, TargetType::Boss_Safe};
    return types;
}

std::vector<std::string> ShotCurvesSetAssetData::CurvePathsLeftToRight() const {
    std::vector<std::string> paths;
    for (const std::string& path : curvePathsLeftToRight) {
        const size_t name = path.rfind('/') == std::string::npos ? 0 : path.rfind('/');
        const size_t dot = path.rfind('.');
        paths.push_back(Paths::Levels::ShotCurvesRoot + path.substr(0, dot != std::string::npos && dot > name ? dot : path.size()));
    }
    return paths;
}

ILevelData* LevelsData::Get(LevelType levelType, int levelIndex) const {
    const std::vector<std::string>& paths = levelsAssetDataPaths.at(levelType);
    if (paths.empty()) throw DivideByZeroError("There are no levels of type " + EnumName(levelType));
    const int count = static_cast<int>(paths.size());
    const std::string& path = paths.at(static_cast<size_t>((levelIndex % count + count) % count));
    auto* asset = Resources::Load<Asset>(path);
    if (!asset) return nullptr;
    auto* level = dynamic_cast<ILevelData*>(asset);
    if (!level || level->LevelType() != levelType) throw InvalidCastError(path + " is no level of type " + EnumName(levelType));
    return level;
}

}  // namespace Mirovane::Data
