/*
 * Builds the step that puts a newly earned trophy on the shelf. The prefab is chosen by the earned
 * level, because the shown level catches up only when StoreShownLevel runs.
 */
#include "game/fair/TrophySequenceSteps.h"

#include "game/GameManager.h"

namespace Mirovane::FunFair {

PlaceNewTrophySequenceStep::PlaceNewTrophySequenceStep(ITrophiesService& trophiesService, Modules::Meta::ParkEvents& events,
                                                       Trophies::TrophyRoots& trophyRoots, TrophyType trophyType)
    : PlaceTrophySequenceStep(trophiesService.GetPrefabTrophy(trophyType, trophiesService.GetLevelTrophy(trophyType)),
                              GameManager::Instance()->GameRoot(), events),
      trophiesService(trophiesService),
      trophyRoots(&trophyRoots),
      trophyType(trophyType) {}

// Returns false, with the trophy left as it is, when the shelf reference is empty.
bool PlaceNewTrophySequenceStep::ReplaceTrophy(SceneObject* trophy) {
    if (trophyRoots) trophyRoots->ReplaceTrophy(trophyType, trophy);
    return trophyRoots;
}

}  // namespace Mirovane::FunFair
