#pragma once
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IShopService;
}

namespace Mirovane {

/// Opens the shop. A dot indicates that something new is affordable.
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
