#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/gui/ScreenAnimations.h"

namespace Mirovane::Gui {

/// Shows what was just bought for the lobby; once it is closed the thing stands in the room.
class LobbyItemUnlockedPanel final : public Component {
public:
    static LobbyItemUnlockedPanel* Create(const std::string& itemId);
    void Initialize(const std::string& itemId);

protected:
    void OnEnable() override { Listen(okButton->Click, &LobbyItemUnlockedPanel::OkButton_OnClick); }

private:
    void OkButton_OnClick();

    Ref<Image> itemIconImage;
    Ref<Button> okButton;
    Ref<ScreenAnimations> screenAnimations;
    std::string unlockedItemId;
    REFLECT(LobbyItemUnlockedPanel, Component, itemIconImage, okButton, screenAnimations)
};

}  // namespace Mirovane::Gui
