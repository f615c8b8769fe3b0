#include "game/levels/LevelsData.h"

#include "engine/resources/Resources.h"

namespace Mirovane::Data {

ILevelData* LevelsData::Get(LevelType levelType, int levelIndex) const {
    const std::vector<std::string>& paths = levelsAssetDataPaths.at(levelType);
    if (paths.empty()) throw DivideByZeroError("There are no levels of type " + EnumName(levelType));
    const int count = static_cast<int>(paths.size());
    const std::string& path = paths.at(static_cast<size_t>((levelIndex % count + count) % count));
    auto* asset = Resources::Load<Asset>(path);
    if (!asset) return nullptr;
    auto* level = dynamic_cast<ILevelData*>(asset);
    if (!level || level->LevelType() != levelType) throw InvalidCastError(path + " is not a level of type " + EnumName(levelType));
    return level;
}

}  // namespace Mirovane::Data
