#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Mirovane::Gui {

/// Buys the next lobby item, or shows its price.
class LobbyNextItemBuyButton final : public Component {
public:
    void RefreshPriceLabel();

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void BuyButton_OnClick();

    Ref<Label> priceLabel;
    Ref<Image> itemIconImage;
    Ref<Button> buyButton;
    REFLECT(LobbyNextItemBuyButton, Component, priceLabel, itemIconImage)
};

}  // namespace Mirovane::Gui
