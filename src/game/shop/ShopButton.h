#pragma once
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IShopService;
}

namespace Mirovane {

/// Leads to the shop. A dot says that there is money enough for something new.
class ShopButton final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Button_OnClick();
    void UpdateNotification();

    Ref<Button> button;
    Ref<Image> notificationIcon;
    IShopService* shopService = nullptr;
    REFLECT(ShopButton, Component, button, notificationIcon)
};

}  // namespace Mirovane
