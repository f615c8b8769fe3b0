#pragma once
#include "engine/ui/Sprite.h"
#include "framework/assets/AssetLink.h"

namespace Modules::UiKit {

using Engine::Ref;
using Engine::Sprite;

/// One thing to collect: the host's record, in which the gallery marks what becomes of it.
class GalleryItemData {
public:
    using IconCallback = Engine::Delegate<void(Sprite*)>;

    Ref<Sprite> icon;
    bool isOpened = false;
    bool isPremium = false;  // always there, and never won by chance
    bool isSelected = false;
    Engine::Any customData;   // the host's own
    bool isTemporal = false;  // only fills the grid
    bool isClikable = true;

    virtual ~GalleryItemData() = default;
    virtual void GetIcon(const IconCallback& callback) { callback(icon); }
};
using GalleryItemDataPtr = std::shared_ptr<GalleryItemData>;

/// Its picture is loaded when it is first seen.
class GalleryItemDataWithLink final : public GalleryItemData {
public:
    General::AssetLink iconLink;
    void GetIcon(const IconCallback& callback) override;
};

}  // namespace Modules::UiKit
