#pragma once
#include "meta/ParkItem.h"
#include "meta/TrophyShelf.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// The place of one kind.
struct TrophyRoot {
    std::string trophyType;
    Ref<Transform> objectAnchor, cameraAnchor;
    Ref<SceneObject> builderFreeLookTargetGo;  // there is something to look at once a trophy stands
    SceneObject* FreeLookTarget() const { return builderFreeLookTargetGo; }
    REFLECT_RECORD(TrophyRoot, trophyType, objectAnchor, cameraAnchor, builderFreeLookTargetGo)
};

/// The shelf of the builder's world.
class TrophyRoots final : public Meta::TrophyShelf<TrophyRoots, std::string> {
public:
    /// None for a kind without a place.
    const TrophyRoot* GetTrophyRoot(const std::string& type) const;
    std::vector<std::string> TrophyTypes() const { return Meta::IdsOf(trophyRoots, &TrophyRoot::trophyType); }
    SceneObject* ShownTrophy(const std::string& type) const;

private:
    std::vector<TrophyRoot> trophyRoots;
    REFLECT(TrophyRoots, Component, trophyRoots, spawnVfx)
};

}  // namespace Modules::UiKit::Builder
