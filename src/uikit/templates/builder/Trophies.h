#pragma once
#include "meta/TrophySequenceSteps.h"
#include "uikit/templates/builder/BuilderScreen.h"

namespace Modules::UiKit::Builder {

/// Which trophies were earned, and which of them stand on the shelf.
class TrophiesService {
public:
    static std::string GetKey(const std::string& type) { return "trophy_" + type; }
    static std::string GetTrophyInLobbyKey(const std::string& type) { return GetKey(type) + "_in_lobby"; }
    int GetLevelTrophy(const std::string& type) const;
    int GetLevelTrophyInLobby(const std::string& type) const;
    int GetMaxLevel(const std::string& type) const;
    /// By the host.
    void IncrementLevelTrophy(const std::string& type);
    bool IsMaxLevelInLobby(const std::string& type) const { return GetLevelTrophyInLobby(type) >= GetMaxLevel(type); }
    /// Puts up what was earned.
    void EqualizeLevelTrophy(const std::string& type);
    SceneObject* GetPrefabTrophy(const std::string& type, int level) const;
};

/// The place of one kind.
struct TrophyRoot {
    std::string trophyType;
    Ref<Transform> objectAnchor, cameraAnchor;
    Ref<SceneObject> builderFreeLookTargetGo;  // there is something to look at once a trophy stands
    REFLECT_RECORD(TrophyRoot, trophyType, objectAnchor, cameraAnchor, builderFreeLookTargetGo)
};

/// The shelf of the builder's world.
class TrophyRoots final : public Component {
public:
    static TrophyRoots* Instance();
    /// None for a kind without a place.
    const TrophyRoot* GetTrophyRoot(const std::string& type) const;
    Transform* GetCameraAnchor(const std::string& type) const { return GetTrophyRoot(type)->cameraAnchor; }
    SceneObject* CreateTrophy(const std::string& type, bool isVfxOn);
    /// Takes the trophy over, in the pose that it has in the world. The one before goes.
    void ReplaceTrophy(const std::string& trophyType, SceneObject* trophyGo);
    void PlaySpawnVfx(const std::string& type);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    std::vector<TrophyRoot> trophyRoots;
    Ref<SceneObject> spawnVfx;
    OrderedMap<std::string, Ref<SceneObject>> trophySceneObjects;
    REFLECT(TrophyRoots, Component, trophyRoots, spawnVfx)
};

/// The new trophy drops onto its place.
class PlaceNewTrophySequenceStep final : public Meta::PlaceTrophySequenceStep {
public:
    PlaceNewTrophySequenceStep(TrophyRoots& trophyRoots, std::string trophyType);

protected:
    void StoreShownLevel() override;
    bool ReplaceTrophy(SceneObject* trophy) override;
    void PlaySpawnVfx() override { trophyRoots->PlaySpawnVfx(trophyType); }

private:
    Ref<TrophyRoots> trophyRoots;
    std::string trophyType;
};

/// Says what was won, over the builder's screen, until the player goes on.
class TrophyUnlockPanelSequenceStep final : public Meta::PanelSequenceStep<NewTrophyUnlockPanel> {
public:
    explicit TrophyUnlockPanelSequenceStep(std::string trophyType) : trophyType(std::move(trophyType)) {}

protected:
    NewTrophyUnlockPanel* MakePanel() override { return NewTrophyUnlockPanel::Create(trophyType); }

private:
    std::string trophyType;
};

}  // namespace Modules::UiKit::Builder
