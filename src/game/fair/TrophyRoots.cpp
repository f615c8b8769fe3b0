/*
 * Picks the prefab of the trophy to show on the shelf: it goes by the level shown, not the level
 * earned, and gives null while that level is 0.
 */
#include "game/fair/TrophyRoots.h"

#include "game/ServicesHub.h"
#include "game/fair/TrophiesService.h"

namespace Mirovane::Trophies {

SceneObject* TrophyRoots::ShownTrophyPrefab(TrophyType type) {
    ITrophiesService& trophies = ServicesHub::Instance().Trophies();
    const int level = trophies.GetLevelTrophyInLobby(type);
    return level > 0 ? trophies.GetPrefabTrophy(type, level) : nullptr;
}

}  // namespace Mirovane::Trophies
