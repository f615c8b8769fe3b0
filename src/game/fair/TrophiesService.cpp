/*
 * Tracks two saved levels per trophy type: the one earned and the one on show in the lobby.
 * Winning a level raises the first, and EqualizeLevelTrophy copies it to the second; in between,
 * the trophy counts as new.
 */
#include "game/fair/TrophiesService.h"

#include <algorithm>

#include "engine/resources/Resources.h"
#include "game/base/Paths.h"
#include "game/boss/BossModeController.h"
#include "game/levels/LevelController.h"
#include "game/shooting/ShootingGalleryController.h"

namespace Hc::Services {

using namespace Mirovane;

// A player can earn more trophies of a type than exist.
int TrophiesServiceImpl::GetLevelTrophy(TrophyType type) {
    return std::min(prefsService->GetInt(PrefsKeys::Trophy::GetKey(type), 0), Paths::Trophies::GetMaxLevel());
}
void TrophiesServiceImpl::IncrementLevelTrophy(TrophyType type) {
    // Counts on from the capped level: if the maximum were 3, a saved 3 would become 4, read back
    // as 3, and the next call would save 4 again.
    prefsService->SetInt(PrefsKeys::Trophy::GetKey(type), GetLevelTrophy(type) + 1);
}
SceneObject* TrophiesServiceImpl::GetPrefabTrophy(TrophyType type, int level) {
    return Resources::Load<SceneObject>(Paths::Trophies::GetObjectPath(type, level));
}
bool TrophiesServiceImpl::IsMaxLevelInLobby(TrophyType type) { return GetLevelTrophyInLobby(type) >= Paths::Trophies::GetMaxLevel(); }
int TrophiesServiceImpl::GetLevelTrophyInLobby(TrophyType type) {
    return prefsService->GetInt(PrefsKeys::Trophy::GetTrophyInLobbyKey(type), 0);
}
void TrophiesServiceImpl::EqualizeLevelTrophy(TrophyType type) {
    // Copies the capped level, so the lobby never gets a level without a prefab.
    prefsService->SetInt(PrefsKeys::Trophy::GetTrophyInLobbyKey(type), GetLevelTrophy(type));
}

bool TrophiesServiceExtension::TryReceiveTrophy(ITrophiesService& trophiesService, LevelController& level) {
    const TrophyType type = level.TrophyType();
    if (type == TrophyType::None || trophiesService.IsMaxLevelInLobby(type)) return false;
    // Only boss levels require every target to be destroyed; others with a trophy type grant it
    // straight away.
    if (level.BossModeController() && !AreAllTargetsDestroyed(level)) return false;
    trophiesService.IncrementLevelTrophy(type);
    return true;
}

bool TrophiesServiceExtension::AreAllTargetsDestroyed(const LevelController& level) {
    const auto& targets = level.ShootingGalleryController()->TargetsInfo()->Targets();
    // Health below zero also counts as destroyed, and an empty list of targets gives true.
    return std::all_of(targets.begin(), targets.end(), [](const auto& target) { return target->Health() <= 0; });
}

}  // namespace Hc::Services
