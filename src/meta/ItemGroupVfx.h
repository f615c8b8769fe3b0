#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

/// A position for effects, with the size of the effect that fits there, such as "M".
struct ItemGroupVfxAnchor {
    Ref<Transform> anchor;
    std::string shape;
    REFLECT_RECORD(ItemGroupVfxAnchor, anchor, shape)
};

/// Lights up an item group while its variant is chosen, and celebrates the choice.
class ItemGroupVfx final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnItemPreviewStarted(const std::string& itemId);
    void OnItemVariantPreviewed(const ParkEvents::ItemVariantPreviewInfo& info);
    void OnItemUnlocked(const ParkEvents::ItemUnlockInfo& info);
    std::vector<Ref<SceneObject>> Spawn(ItemGroupVfxType type);
    void SpawnTemporarily(ItemGroupVfxType type);
    void DestroyPreviewVfxs();

    std::vector<ItemGroupVfxAnchor> anchors;
    std::string itemId;
    std::vector<Ref<SceneObject>> previewVfxs;

    REFLECT(ItemGroupVfx, Component, anchors)
};

}  // namespace Modules::Meta
