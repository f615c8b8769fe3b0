/*
 * Looks up trophies by type and level in the settings.
 */
#include "uikit/templates/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

std::vector<std::string> BuilderData::TrophyTypes() const { return Meta::KeysOf(trophiesTypes); }

General::AssetLink* BuilderData::GetTrophyPrefab(const std::string& type, int level) {
    TrophyData* data = trophiesTypes.Find(type);
    // Levels count from 1: with three levels, 1 to 3 use indexes 0 to 2, while 0 and 4 give null.
    if (!data || level <= 0 || level > static_cast<int>(data->levels.size())) return nullptr;
    return &data->levels[static_cast<size_t>(level - 1)];
}

}  // namespace Modules::UiKit::Builder
