#include "uikit/templates/builder/TrophySequenceSteps.h"

#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/templates/builder/TrophiesService.h"

namespace Modules::UiKit::Builder {

static SceneObject* EarnedTrophy(const std::string& type) {
    const TrophiesService& trophies = TheBuilder::Get().TrophiesService();
    return trophies.GetPrefabTrophy(type, trophies.GetLevelTrophy(type));
}

PlaceNewTrophySequenceStep::PlaceNewTrophySequenceStep(TrophyRoots& trophyRoots, std::string type)
    : PlaceTrophySequenceStep(EarnedTrophy(type), TheBuilder::Get().Settings().Root(), TheBuilder::Get().Events()),
      trophyRoots(&trophyRoots),
      trophyType(std::move(type)) {}

void PlaceNewTrophySequenceStep::StoreShownLevel() { TheBuilder::Get().TrophiesService().EqualizeLevelTrophy(trophyType); }

bool PlaceNewTrophySequenceStep::ReplaceTrophy(SceneObject* trophy) {
    if (trophyRoots) trophyRoots->ReplaceTrophy(trophyType, trophy);
    return trophyRoots;
}

}  // namespace Modules::UiKit::Builder
