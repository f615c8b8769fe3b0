#pragma once
#include "meta/ParkItem.h"
#include "meta/TrophyShelf.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// The place for one type of trophy.
struct TrophyRoot {
    std::string trophyType;
    Ref<Transform> objectAnchor, cameraAnchor;
    Ref<SceneObject> builderFreeLookTargetGo;  // activated once there is a trophy to look at
    SceneObject* FreeLookTarget() const { return builderFreeLookTargetGo; }
    REFLECT_RECORD(TrophyRoot, trophyType, objectAnchor, cameraAnchor, builderFreeLookTargetGo)
};

/// The trophy shelf of the builder's park.
class TrophyRoots final : public Meta::TrophyShelf<TrophyRoots, std::string> {
public:
    /// Null if the shelf has no place for that type.
    const TrophyRoot* GetTrophyRoot(const std::string& type) const;
    std::vector<std::string> TrophyTypes() const { return Meta::IdsOf(trophyRoots, &TrophyRoot::trophyType); }
    SceneObject* ShownTrophyPrefab(const std::string& type) const;

private:
    std::vector<TrophyRoot> trophyRoots;
    REFLECT(TrophyRoots, Component, trophyRoots, spawnVfx)
};

}  // namespace Modules::UiKit::Builder
