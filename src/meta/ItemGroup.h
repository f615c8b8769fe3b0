#pragma once
#include "meta/IPark.h"
#include "meta/ParkItem.h"

namespace Modules::Meta {

/// One variant of an item, as it appears in the park.
struct ItemGroupVariant {
    std::string variantId;
    Ref<SceneObject> sceneObject;
    REFLECT_RECORD(ItemGroupVariant, variantId, sceneObject)
};

/// An item of a park, in all its variants. At most one is visible: the one built, or the one being previewed.
class ItemGroup final : public Component {
public:
    const std::string& ItemId() const { return itemId; }
    const Ref<Transform>& CameraAnchor() const { return cameraAnchor; }
    int GetCount() const { return static_cast<int>(variants.size()); }
    /// By the name of the variant's object: those that end with "_ads" cost a video.
    ItemUnlockType GetUnlockType(int index) const;

    /// No-op if there is no such variant.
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
    std::vector<Ref<SceneObject>> availableWhenVisibleRoots;  // shown with every variant, for example visitors

    REFLECT(ItemGroup, Component, itemId, variants, cameraAnchor, availableWhenVisibleRoots)
};

}  // namespace Modules::Meta
