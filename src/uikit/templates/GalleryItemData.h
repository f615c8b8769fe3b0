#pragma once
#include "engine/ui/Sprite.h"
#include "framework/assets/AssetLink.h"

namespace Modules::UiKit {

using Engine::Ref;
using Engine::Sprite;

/// A collectible item, provided by the program; the gallery updates its state.
class GalleryItemData {
public:
    using IconCallback = Engine::Delegate<void(Sprite*)>;

    Ref<Sprite> icon;
    bool isOpened = false;
    bool isPremium = false;  // always available, never unlocked at random
    bool isSelected = false;
    Engine::Any customData;   // for the program's own use
    bool isTemporal = false;  // a placeholder that fills the grid
    bool isClikable = true;

    virtual ~GalleryItemData() = default;
    virtual void GetIcon(const IconCallback& callback) { callback(icon); }
};
using GalleryItemDataPtr = std::shared_ptr<GalleryItemData>;

/// Loads its image when it first becomes visible.
class GalleryItemDataWithLink final : public GalleryItemData {
public:
    General::AssetLink iconLink;
    void GetIcon(const IconCallback& callback) override;
};

}  // namespace Modules::UiKit
