#pragma once
#include "engine/render/Renderer.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Hc::Services {
class IAssetServices;
}

namespace Mirovane::Gui {

/// A model to look at.
struct ItemUnlockObject {
    SceneObject* sceneObject = nullptr;  // its middle, straight above or below the model's own origin
    Vector3 bottomLocalPosition;         // its foot
};

/// Makes things to look at from the templates that are played with: without what they do in play, and
/// centred on their height.
class ItemUnlockObjectFactory {
public:
    explicit ItemUnlockObjectFactory(IAssetServices& assetServices) : assetServices(assetServices) {}

    ItemUnlockObject Create(GrinderSkinType type) const;
    ItemUnlockObject Create(CannonSkinType type) const;
    ItemUnlockObject Create(GrindableType type) const;
    ItemUnlockObject Create(TargetType type) const;

    static ItemUnlockObject CreateMeshCenterWrapper(SceneObject& source);
    /// The mesh's box as the source sees it.
    static Bounds GetSourceBoundsAddition(const Transform& sourceTransform, const Transform& meshTransform, const Bounds& meshBounds);

private:
    IAssetServices& assetServices;
};

}  // namespace Mirovane::Gui
