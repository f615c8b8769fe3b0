#include "game/fair/TrophyRoots.h"

#include "game/ServicesHub.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/TrophiesService.h"

namespace Mirovane::Trophies {

static Ref<TrophyRoots>& TheShelf() {
    static Ref<TrophyRoots> shelf;
    return shelf;
}

TrophyRoots* TrophyRoots::Instance() { return TheShelf(); }

void TrophyRoots::OnWake() {
    if (TheShelf()) throw InvalidOperationError("There is a trophy shelf already");
    TheShelf() = this;
    ITrophiesService& trophies = ServicesHub::Instance().Trophies();
    for (const TrophyType type : TrophyTypeExtension::AllTypesExceptNone()) {
        const TrophyRoot& place = trophyRoots.at(type);
        const int level = trophies.GetLevelTrophyInLobby(type);
        place.funFairFreeLookTargetGo->SetActive(level > 0);
        if (level > 0) trophySceneObjects[type] = Instantiate(trophies.GetPrefabTrophy(type, level), place.objectAnchor);
    }
}

void TrophyRoots::OnDestroy() {
    if (TheShelf() != this) throw InvalidOperationError("This is not the trophy shelf");
    TheShelf() = nullptr;
}

void TrophyRoots::ReplaceTrophy(TrophyType trophyType, SceneObject* trophyGo) {
    Ref<SceneObject>& current = trophySceneObjects[trophyType];
    if (current == trophyGo) return;
    Destroy(current);
    current = trophyGo;
    const TrophyRoot& place = trophyRoots.at(trophyType);
    trophyGo->GetTransform().SetParent(place.objectAnchor);
    place.funFairFreeLookTargetGo->SetActive(true);
}

void TrophyRoots::PlaySpawnVfx(TrophyType trophyType) {
    Destroy(Instantiate(spawnVfx.Get(), trophyRoots.at(trophyType).objectAnchor), 2);
}

}  // namespace Mirovane::Trophies
