#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/gui/ScreenAnimations.h"

namespace Mirovane::Gui {

/// Shows the lobby item just bought. It appears in the room once the panel is closed.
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
