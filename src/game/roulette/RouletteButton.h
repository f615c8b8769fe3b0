#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IRouletteService;
}  // namespace Hc::Services

namespace Mirovane {

/// Opens the prize wheel, once that is unlocked. A dot indicates a free spin.
class RouletteButton final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Button_OnClick();
    void RouletteEvents_Refreshed();
    Ref<Button> button;
    Ref<Image> notificationIcon;
    IRouletteService* rouletteService = nullptr;
    REFLECT(RouletteButton, Component, button, notificationIcon)
};

}  // namespace Mirovane
