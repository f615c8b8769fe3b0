/*
 * Loads an item's picture on demand and keeps it, so later requests are answered at once.
 */
#include "uikit/templates/GalleryItemData.h"

namespace Modules::UiKit {

void GalleryItemDataWithLink::GetIcon(const IconCallback& callback) {
    if (icon) return callback(icon);
    iconLink.GetAssetAsync([this, callback](Engine::Object* asset) {
        // A texture is wrapped in a sprite. A missing asset or one of another type gives null, and
        // the next request tries again.
        if (auto* texture = dynamic_cast<Engine::Texture*>(asset)) icon = Sprite::Of(texture);
        else icon = dynamic_cast<Sprite*>(asset);
        callback(icon);
    });
}

}  // namespace Modules::UiKit
