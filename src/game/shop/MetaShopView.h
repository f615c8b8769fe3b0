#pragma once
#include "game/camera/RewardSceneCamera.h"
#include "meta/ShopView.h"

namespace Mirovane::Gui {

/// The game's shop with three offers.
class MetaShopView final : public Modules::Meta::ShopView {
    REFLECT(MetaShopView, Modules::Meta::ShopView)
};

}  // namespace Mirovane::Gui

namespace Mirovane {

class MetaShopCameraController final : public RewardSceneCamera {
protected:
    void OnWake() override;

private:
    REFLECT(MetaShopCameraController, RewardSceneCamera)
};

}  // namespace Mirovane
