/*
 * Stores an earned level and a shelf level per trophy type as integer preferences, and looks up
 * maximum levels and prefabs in the builder's data. Earning raises the first; equalizing copies it
 * to the second.
 */
#include "uikit/templates/builder/TrophiesService.h"

#include "framework/prefs/CustomPrefStore.h"
#include "uikit/templates/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

using General::CustomPrefStore;

int TrophiesService::GetLevelTrophy(const std::string& type) const { return CustomPrefStore::GetInt(GetKey(type)); }
int TrophiesService::GetLevelTrophyInLobby(const std::string& type) const { return CustomPrefStore::GetInt(GetTrophyInLobbyKey(type)); }
int TrophiesService::GetMaxLevel(const std::string& type) const {
    const TrophyData* data = BuilderData::Instance().GetTrophyData(type);
    // An unknown type counts as having no levels, so it can't be raised from 0.
    return data ? static_cast<int>(data->levels.size()) : 0;
}
void TrophiesService::IncrementLevelTrophy(const std::string& type) {
    // The maximum is inclusive: with three levels, 2 becomes 3, then nothing changes.
    if (GetLevelTrophy(type) < GetMaxLevel(type)) CustomPrefStore::SetInt(GetKey(type), GetLevelTrophy(type) + 1);
}
void TrophiesService::EqualizeLevelTrophy(const std::string& type) {
    CustomPrefStore::SetInt(GetTrophyInLobbyKey(type), GetLevelTrophy(type));
}
SceneObject* TrophiesService::GetPrefabTrophy(const std::string& type, int level) const {
    General::AssetLink* link = BuilderData::Instance().GetTrophyPrefab(type, level);
    // Also null if the asset isn't a SceneObject.
    return link ? dynamic_cast<SceneObject*>(link->GetAsset()) : nullptr;
}

}  // namespace Modules::UiKit::Builder
