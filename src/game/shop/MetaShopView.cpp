/*
 * Prepares the camera with the anchor of the MetaShopView on the same object and a newly created
 * background.
 */
#include "game/shop/MetaShopView.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"

namespace Mirovane {

void MetaShopCameraController::OnWake() {
    Prepare(GetComponent<Gui::MetaShopView>()->CameraAnchor(),
            ServicesHub::Instance().AssetServices().MetaShop().InstantiateMetaShopCameraBackground(), {0, 0, 10});
}

}  // namespace Mirovane
