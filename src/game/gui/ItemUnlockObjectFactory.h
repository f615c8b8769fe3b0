#pragma once
#include "engine/render/Renderer.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Hc::Services {
class IAssetServices;
}

namespace Mirovane::Gui {

/// A model for display.
struct ItemUnlockObject {
    SceneObject* sceneObject = nullptr;  // parent of the model, at its vertical centre
    Vector3 bottomLocalPosition;         // the model's lowest point
};

/// Creates display models from the gameplay templates: without their behaviour, and vertically centred.
class ItemUnlockObjectFactory {
public:
    /// Their templates are upside down, with the upper end towards the grinder.
    static constexpr GrindableType UpsideDownGrindables[]{GrindableType::Battery, GrindableType::Bolt,         GrindableType::Bomb,
                                                          GrindableType::Candle,  GrindableType::Extinguisher, GrindableType::Flashlight,
                                                          GrindableType::Oscar,   GrindableType::Pencil,       GrindableType::Pin};

    explicit ItemUnlockObjectFactory(IAssetServices& assetServices) : assetServices(assetServices) {}

    ItemUnlockObject Create(GrinderSkinType type) const;
    ItemUnlockObject Create(CannonSkinType type) const;
    ItemUnlockObject Create(GrindableType type) const;
    ItemUnlockObject Create(TargetType type) const;

    static ItemUnlockObject CreateMeshCenterWrapper(SceneObject& source, bool centersDepth = false);
    /// The mesh's bounds relative to the source.
    static Bounds GetSourceBoundsAddition(const Transform& sourceTransform, const Transform& meshTransform, const Bounds& meshBounds);

private:
    IAssetServices& assetServices;
};

}  // namespace Mirovane::Gui
