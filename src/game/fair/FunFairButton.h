#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IFunFairDecorService;
}  // namespace Hc::Services

namespace Mirovane {

/// Opens the fun fair. A dot indicates that there is something new.
class FunFairButton final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Button_OnClick();
    Ref<Button> button;
    Ref<Image> notificationIcon;
    IFunFairDecorService* funFairDecorService = nullptr;
    REFLECT(FunFairButton, Component, button, notificationIcon)
};

}  // namespace Mirovane
