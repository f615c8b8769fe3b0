#pragma once
#include "game/base/Game.h"
#include "game/base/LevelTypes.h"

namespace Mirovane::Trophies {

/// The place of one kind of trophy.
struct TrophyRoot {
    Ref<Transform> objectAnchor, cameraAnchor;
    Ref<SceneObject> funFairFreeLookTargetGo;  // there is something to look at once a trophy stands
    REFLECT_RECORD(TrophyRoot, objectAnchor, cameraAnchor, funFairFreeLookTargetGo)
};

/// The shelf where the trophies stand, one of each kind at its best.
class TrophyRoots final : public Component {
public:
    /// The one of the scene.
    static TrophyRoots* Instance();

    /// Takes the trophy over, in the pose that it has in the world. The one before goes.
    void ReplaceTrophy(TrophyType trophyType, SceneObject* trophyGo);
    Transform* GetCameraAnchor(TrophyType trophyType) const { return trophyRoots.at(trophyType).cameraAnchor; }
    void PlaySpawnVfx(TrophyType trophyType);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    OrderedMap<TrophyType, TrophyRoot> trophyRoots;
    Ref<SceneObject> spawnVfx;
    OrderedMap<TrophyType, Ref<SceneObject>> trophySceneObjects;

    REFLECT(TrophyRoots, Component, trophyRoots, spawnVfx)
};

}  // namespace Mirovane::Trophies
