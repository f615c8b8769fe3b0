/*
 * Spawns effects at the anchors of an item while the player chooses its variant. The Spot effects
 * last as long as the choice and are kept in previewVfxs, whereas Switch and Get effects are
 * destroyed after a delay and not tracked. Events of other items are ignored, except that the
 * start of another preview ends this one.
 */
#include "meta/ItemGroupVfx.h"

#include "engine/base/Log.h"
#include "meta/ItemGroup.h"

namespace Modules::Meta {

void ItemGroupVfx::OnWake() {
    // The group must be on the same object. Its id is copied once and then compared with those in
    // the events.
    const ItemGroup* group = GetComponent<ItemGroup>();
    if (!group) throw InvalidOperationError();
    itemId = group->ItemId();
}

void ItemGroupVfx::OnEnable() {
    ParkEvents& events = IPark::Of(*this).Events();
    Listen(events.ItemPreviewStarted, &ItemGroupVfx::OnItemPreviewStarted);
    Listen(events.ItemVariantPreviewed, &ItemGroupVfx::OnItemVariantPreviewed);
    Listen(events.ItemUnlocked, &ItemGroupVfx::OnItemUnlocked);
}

// The choice may have been aborted.
void ItemGroupVfx::OnDisable() { DestroyPreviewVfxs(); }

void ItemGroupVfx::OnItemPreviewStarted(const std::string& id) {
    // Comes before the comparison, so that choosing another item also removes the effects here.
    DestroyPreviewVfxs();
    if (id == itemId) previewVfxs = Spawn(ItemGroupVfxType::Spot);
}

void ItemGroupVfx::OnItemVariantPreviewed(const ParkEvents::ItemVariantPreviewInfo& info) {
    if (info.itemId == itemId) SpawnTemporarily(ItemGroupVfxType::Switch);
}

void ItemGroupVfx::OnItemUnlocked(const ParkEvents::ItemUnlockInfo& info) {
    if (info.itemId != itemId) return;
    SpawnTemporarily(ItemGroupVfxType::Get);
    DestroyPreviewVfxs();
}

// An anchor whose effect fails is left out, so the result can be shorter than `anchors`.
std::vector<Ref<SceneObject>> ItemGroupVfx::Spawn(ItemGroupVfxType type) {
    std::vector<Ref<SceneObject>> spawned;
    IPark& park = IPark::Of(*this);
    // A show waits for the same events, so an exception here must not stop it.
    for (const ItemGroupVfxAnchor& each : anchors)
        Guarded("An effect of the park", this, [&] { spawned.push_back(park.InstantiateItemVfx(type, each.shape, each.anchor)); });
    return spawned;
}

void ItemGroupVfx::SpawnTemporarily(ItemGroupVfxType type) {
    for (const Ref<SceneObject>& vfx : Spawn(type)) Destroy(vfx, 2);
}

void ItemGroupVfx::DestroyPreviewVfxs() {
    // The exchange empties the member first, so a further call, such as OnDisable after an unlock,
    // finds nothing to destroy.
    for (const Ref<SceneObject>& vfx : std::exchange(previewVfxs, {})) Destroy(vfx);
}

}  // namespace Modules::Meta
