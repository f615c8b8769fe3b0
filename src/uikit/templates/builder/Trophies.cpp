/*
 * Keeps two stored levels per trophy type, the earned one and the one on the shelf, and builds the
 * shelf from them. On waking, the shelf registers itself as the single instance and creates the
 * trophies whose shelf level is above 0. A newly earned trophy arrives through the placing step,
 * which passes the earned prefab to its base class and supplies the hooks that swap the shelf's
 * object and store the level as shown.
 */
#include "uikit/templates/builder/Trophies.h"

#include <algorithm>

#include "framework/prefs/CustomPrefStore.h"
#include "uikit/templates/builder/BuilderData.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

using General::CustomPrefStore;

// ---- TrophiesService

int TrophiesService::GetLevelTrophy(const std::string& type) const { return CustomPrefStore::GetInt(GetKey(type)); }
int TrophiesService::GetLevelTrophyInLobby(const std::string& type) const { return CustomPrefStore::GetInt(GetTrophyInLobbyKey(type)); }
int TrophiesService::GetMaxLevel(const std::string& type) const {
    const TrophyData* data = BuilderData::Instance().GetTrophyData(type);
    // An unknown type has a maximum of 0, so IncrementLevelTrophy can't raise it from 0.
    return data ? static_cast<int>(data->levels.size()) : 0;
}
void TrophiesService::IncrementLevelTrophy(const std::string& type) {
    // Stops at the top: with three levels, 2 becomes 3 and 3 stays 3. The shelf level is left
    // alone, so the two differ until EqualizeLevelTrophy runs.
    if (GetLevelTrophy(type) < GetMaxLevel(type)) CustomPrefStore::SetInt(GetKey(type), GetLevelTrophy(type) + 1);
}
void TrophiesService::EqualizeLevelTrophy(const std::string& type) {
    CustomPrefStore::SetInt(GetTrophyInLobbyKey(type), GetLevelTrophy(type));
}
SceneObject* TrophiesService::GetPrefabTrophy(const std::string& type, int level) const {
    General::AssetLink* link = BuilderData::Instance().GetTrophyPrefab(type, level);
    // Null if there is no link, or if its asset isn't a SceneObject.
    return link ? dynamic_cast<SceneObject*>(link->GetAsset()) : nullptr;
}

// ---- TrophyRoots

static Ref<TrophyRoots>& TheShelf() {
    static Ref<TrophyRoots> shelf;
    return shelf;
}

TrophyRoots* TrophyRoots::Instance() { return TheShelf(); }

void TrophyRoots::OnWake() {
    // Only one shelf may be awake at a time, since Instance() returns a single reference.
    if (TheShelf()) throw InvalidOperationError("There is a trophy shelf already");
    TheShelf() = this;
    for (const std::string& type : BuilderData::Instance().TrophyTypes()) {
        // Goes by the shelf level, so a trophy that was earned but not yet placed stays absent,
        // along with its free-look target.
        const bool stands = TheBuilder::Get().TrophiesService().GetLevelTrophyInLobby(type) > 0;
        trophySceneObjects[type] = stands ? CreateTrophy(type, false) : nullptr;
        if (const TrophyRoot* place = GetTrophyRoot(type)) place->builderFreeLookTargetGo->SetActive(stands);
    }
}

void TrophyRoots::OnDestroy() {
    // A shelf that failed to register must not clear the registration of the other one.
    if (TheShelf() != this) throw InvalidOperationError("This is not the trophy shelf");
    TheShelf() = nullptr;
}

const TrophyRoot* TrophyRoots::GetTrophyRoot(const std::string& type) const {
    const auto found = std::find_if(trophyRoots.begin(), trophyRoots.end(), [&](const TrophyRoot& place) { return place.trophyType == type; });
    // Points into the vector, so it holds only while trophyRoots isn't changed.
    return found == trophyRoots.end() ? nullptr : &*found;
}

SceneObject* TrophyRoots::CreateTrophy(const std::string& type, bool isVfxOn) {
    if (isVfxOn) PlaySpawnVfx(type);
    const TrophiesService& trophies = TheBuilder::Get().TrophiesService();
    // Uses the shelf level, so a new level must be stored with EqualizeLevelTrophy before this can
    // show it. The type must have a place.
    return Instantiate(trophies.GetPrefabTrophy(type, trophies.GetLevelTrophyInLobby(type)), GetTrophyRoot(type)->objectAnchor);
}

void TrophyRoots::ReplaceTrophy(const std::string& trophyType, SceneObject* trophyGo) {
    Ref<SceneObject>& current = trophySceneObjects[trophyType];
    // Without this check, passing the trophy that already stands here would destroy it.
    if (current == trophyGo) return;
    Destroy(current);
    current = trophyGo;
    const TrophyRoot& place = *GetTrophyRoot(trophyType);
    trophyGo->GetTransform().SetParent(place.objectAnchor);
    // The target may still be inactive from OnWake if this is the first trophy of its type.
    place.builderFreeLookTargetGo->SetActive(true);
}

void TrophyRoots::PlaySpawnVfx(const std::string& type) { Destroy(Instantiate(spawnVfx.Get(), GetTrophyRoot(type)->objectAnchor), 2); }

// ---- the steps

static SceneObject* EarnedTrophy(const std::string& type) {
    // Reads the earned level, because the shelf level still names the old trophy until
    // StoreShownLevel runs.
    const TrophiesService& trophies = TheBuilder::Get().TrophiesService();
    return trophies.GetPrefabTrophy(type, trophies.GetLevelTrophy(type));
}

// The base class is initialised before the members, so EarnedTrophy reads the type before it is
// moved from.
PlaceNewTrophySequenceStep::PlaceNewTrophySequenceStep(TrophyRoots& trophyRoots, std::string type)
    : PlaceTrophySequenceStep(EarnedTrophy(type), TheBuilder::Get().Settings().Root(), TheBuilder::Get().Events()),
      trophyRoots(&trophyRoots),
      trophyType(std::move(type)) {}

void PlaceNewTrophySequenceStep::StoreShownLevel() { TheBuilder::Get().TrophiesService().EqualizeLevelTrophy(trophyType); }

bool PlaceNewTrophySequenceStep::ReplaceTrophy(SceneObject* trophy) {
    if (trophyRoots) trophyRoots->ReplaceTrophy(trophyType, trophy);
    // False tells the caller that there was no shelf to take the trophy.
    return trophyRoots;
}

}  // namespace Modules::UiKit::Builder
