/*
 * Finds effect prefabs by key and then by occasion, and instantiates them at an anchor.
 */
#include "uikit/templates/builder/BuilderVfxData.h"

#include "meta/ParkItem.h"

namespace Modules::UiKit::Builder {

std::vector<std::string> BuilderVfxData::VfxKeys() const { return Meta::KeysOf(vfx); }

// Null if either the key or the occasion has no entry.
SceneObject* BuilderVfxData::Get(const std::string& key, Meta::ItemGroupVfxType type) const {
    const auto* set = vfx.Find(key);
    const Ref<SceneObject>* found = set ? set->Find(type) : nullptr;
    return found ? found->Get() : nullptr;
}

// The anchor's shape serves as the key, and its transform as the parent.
SceneObject* BuilderVfxData::GetInstantiated(const Meta::ItemGroupVfxAnchor& anchor, Meta::ItemGroupVfxType type) const {
    SceneObject* prefab = Get(anchor.shape, type);
    return prefab ? Instantiate(prefab, anchor.anchor) : nullptr;
}

}  // namespace Modules::UiKit::Builder
