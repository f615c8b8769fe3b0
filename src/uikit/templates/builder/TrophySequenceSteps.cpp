/*
 * Connects the placing step to the builder: the base class gets the earned prefab, and its hooks
 * store the level and hand the object to the shelf.
 */
#include "uikit/templates/builder/TrophySequenceSteps.h"

#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/templates/builder/TrophiesService.h"

namespace Modules::UiKit::Builder {

static SceneObject* EarnedTrophy(const std::string& type) {
    // The shelf level would give the old trophy here, as it is equalized only in StoreShownLevel.
    const TrophiesService& trophies = IBuilderService::Get().TrophiesService();
    return trophies.GetPrefabTrophy(type, trophies.GetLevelTrophy(type));
}

// Base initialisation comes first, so the type is read before the move.
PlaceNewTrophySequenceStep::PlaceNewTrophySequenceStep(TrophyRoots& trophyRoots, std::string type)
    : PlaceTrophySequenceStep(EarnedTrophy(type), IBuilderService::Get().Settings().Root(), IBuilderService::Get().Events()),
      trophyRoots(&trophyRoots),
      trophyType(std::move(type)) {}

void PlaceNewTrophySequenceStep::StoreShownLevel() { IBuilderService::Get().TrophiesService().EqualizeLevelTrophy(trophyType); }

bool PlaceNewTrophySequenceStep::ReplaceTrophy(SceneObject* trophy) {
    if (trophyRoots) trophyRoots->ReplaceTrophy(trophyType, trophy);
    return trophyRoots;
}

}  // namespace Modules::UiKit::Builder
