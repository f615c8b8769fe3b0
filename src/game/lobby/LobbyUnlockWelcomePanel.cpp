/*
 * Builds the welcome panel under the interface root, gives it the next item's icon and plays its
 * opening animation. Either button then hides the panel and destroys it.
 */
#include "game/lobby/LobbyUnlockWelcomePanel.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/lobby/LobbyUnlockService.h"

namespace Mirovane::Gui {

LobbyUnlockWelcomePanel* LobbyUnlockWelcomePanel::Create() {
    auto* panel = Assets::Create<LobbyUnlockWelcomePanel>(Paths::Screens::LobbyUnlockWelcomePanel(),
                                                          &GameManager::Instance()->GuiRoot()->GetTransform());
    ServicesHub& hub = ServicesHub::Instance();
    // With nothing left to buy, the image keeps the sprite it has in the prefab.
    if (const auto next = hub.LobbyUnlockService().GetNextItemIdToUnlock())
        panel->itemIconImage->sprite = hub.AssetServices().Lobby().LoadUnlockPanelSprite(*next);
    panel->screenAnimations->Show();
    return panel;
}

void LobbyUnlockWelcomePanel::OnEnable() {
    for (Button* button : {buyButton.Get(), noThanksButton.Get()}) Listen(button->Click, &LobbyUnlockWelcomePanel::CloseButton_OnClick);
}

void LobbyUnlockWelcomePanel::CloseButton_OnClick() {
    // Both are disabled first, so a second click during the animation cannot start another hide.
    for (Button* button : {buyButton.Get(), noThanksButton.Get()}) button->SetEnabled(false);
    // The object is destroyed in the callback, as destroying it here would cut the animation
    // short.
    screenAnimations->Hide({this, [this](ScreenAnimations&) { Destroy(&Owner()); }});
}

}  // namespace Mirovane::Gui
