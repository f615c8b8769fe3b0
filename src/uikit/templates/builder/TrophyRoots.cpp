/*
 * Finds a type's place on the shelf and the prefab that belongs there.
 */
#include "uikit/templates/builder/TrophyRoots.h"

#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/templates/builder/TrophiesService.h"

namespace Modules::UiKit::Builder {

const TrophyRoot* TrophyRoots::GetTrophyRoot(const std::string& type) const {
    const auto found =
        std::find_if(trophyRoots.begin(), trophyRoots.end(), [&](const TrophyRoot& root) { return root.trophyType == type; });
    // Points into trophyRoots, so don't keep it across changes to that vector.
    return found == trophyRoots.end() ? nullptr : &*found;
}

SceneObject* TrophyRoots::ShownTrophyPrefab(const std::string& type) const {
    const TrophiesService& trophies = IBuilderService::Get().TrophiesService();
    // Uses the shelf level, so a trophy just earned doesn't count yet.
    return trophies.GetPrefabTrophy(type, trophies.GetLevelTrophyInLobby(type));
}

}  // namespace Modules::UiKit::Builder
