#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/gui/ScreenAnimations.h"

namespace Mirovane::Gui {

/// Invites the player to the lobby. Both of its buttons only close it.
class LobbyUnlockWelcomePanel final : public Component {
public:
    static LobbyUnlockWelcomePanel* Create();

protected:
    void OnEnable() override;

private:
    void CloseButton_OnClick();

    Ref<Button> buyButton, noThanksButton;
    Ref<ScreenAnimations> screenAnimations;
    Ref<Image> itemIconImage;  // the next item to buy
    REFLECT(LobbyUnlockWelcomePanel, Component, buyButton, noThanksButton, screenAnimations, itemIconImage)
};

}  // namespace Mirovane::Gui
