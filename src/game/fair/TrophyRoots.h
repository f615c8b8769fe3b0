#pragma once
#include "game/base/Game.h"
#include "game/base/TrophyTypeExtension.h"
#include "meta/TrophyShelf.h"

namespace Mirovane::Trophies {

/// The place for one type of trophy.
struct TrophyRoot {
    Ref<Transform> objectAnchor, cameraAnchor;
    Ref<SceneObject> funFairFreeLookTargetGo;  // activated once there is a trophy to look at
    SceneObject* FreeLookTarget() const { return funFairFreeLookTargetGo; }
    REFLECT_RECORD(TrophyRoot, objectAnchor, cameraAnchor, funFairFreeLookTargetGo)
};

/// The trophy shelf of the fun fair and the lobby.
class TrophyRoots final : public Modules::Meta::TrophyShelf<TrophyRoots, TrophyType> {
public:
    const TrophyRoot* GetTrophyRoot(TrophyType type) const { return &trophyRoots.at(type); }
    static const std::vector<TrophyType>& TrophyTypes() { return TrophyTypeExtension::AllTypesExceptNone(); }
    static SceneObject* ShownTrophyPrefab(TrophyType type);

private:
    OrderedMap<TrophyType, TrophyRoot> trophyRoots;
    REFLECT(TrophyRoots, Component, trophyRoots, spawnVfx)
};

}  // namespace Mirovane::Trophies
