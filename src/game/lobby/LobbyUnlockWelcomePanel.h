#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/gui/ScreenAnimations.h"

namespace Mirovane::Gui {

/// Invites to the lobby. It sells nothing: both ways only close it.
class LobbyUnlockWelcomePanel final : public Component {
public:
    static LobbyUnlockWelcomePanel* Create();

protected:
    void OnEnable() override;

private:
    void CloseButton_OnClick();

    Ref<Button> buyButton, noThanksButton;
    Ref<ScreenAnimations> screenAnimations;
    Ref<Image> itemIconImage;  // what may be bought next
    REFLECT(LobbyUnlockWelcomePanel, Component, buyButton, noThanksButton, screenAnimations, itemIconImage)
};

}  // namespace Mirovane::Gui
