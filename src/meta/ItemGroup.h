#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

/// One look of an item as it stands in the park.
struct ItemGroupVariant {
    std::string variantId;
    Ref<SceneObject> sceneObject;
    REFLECT_RECORD(ItemGroupVariant, variantId, sceneObject)
};

/// The place of one item: of its looks at most one is seen, the one that was built or is being tried.
class ItemGroup final : public Component {
public:
    const std::string& ItemId() const { return itemId; }
    Transform* CameraAnchor() const { return cameraAnchor; }

    /// A variant that it doesn't have changes nothing.
    void TryShowVariantImmediately(const std::string& variantId);
    void HideImmediately();
    void SetAvailableWhenVisibleRootsActive(bool isActive);

protected:
    void OnWake() override { HideImmediately(); }
    void OnEnable() override;
    void OnDestroy() override;

private:
    void HideVariants();
    void OnItemVariantPreviewed(const ParkEvents::ItemVariantPreviewInfo& info);
    ItemGroupVariant& GetVariant(const std::string& variantId);

    std::string itemId;
    std::vector<ItemGroupVariant> variants;
    Ref<Transform> cameraAnchor;
    std::vector<Ref<SceneObject>> availableWhenVisibleRoots;  // what belongs to it whatever its look: its visitors

    REFLECT(ItemGroup, Component, itemId, variants, cameraAnchor, availableWhenVisibleRoots)
};

}  // namespace Modules::Meta
