#pragma once
#include "framework/singletons/ScriptableSingleton.h"
#include "meta/ItemGroupVfx.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// Effects around items, by size and occasion.
class BuilderVfxData final : public General::ScriptableSingleton<BuilderVfxData> {
public:
    std::vector<std::string> VfxKeys() const;
    // These return null if there is none.
    SceneObject* Get(const std::string& key, Meta::ItemGroupVfxType type) const;
    SceneObject* GetInstantiated(const Meta::ItemGroupVfxAnchor& anchor, Meta::ItemGroupVfxType type) const;

private:
    OrderedMap<std::string, OrderedMap<Meta::ItemGroupVfxType, Ref<SceneObject>>> vfx;
    REFLECT(BuilderVfxData, Asset, vfx)
};

}  // namespace Modules::UiKit::Builder
