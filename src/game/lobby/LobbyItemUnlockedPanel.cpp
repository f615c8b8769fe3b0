/*
 * Shows the icon of the bought item and waits for the OK button. Closing runs the hide animation
 * first, then sends the item's id to the lobby events, so that the room can show the item, and
 * finally destroys the panel.
 */
#include "game/lobby/LobbyItemUnlockedPanel.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/Paths.h"

namespace Mirovane::Gui {

LobbyItemUnlockedPanel* LobbyItemUnlockedPanel::Create(const std::string& itemId) {
    auto* panel =
        Assets::Create<LobbyItemUnlockedPanel>(Paths::Screens::LobbyUnlockedPanel(), &GameManager::Instance()->GuiRoot()->GetTransform());
    panel->Initialize(itemId);
    return panel;
}

void LobbyItemUnlockedPanel::Initialize(const std::string& itemId) {
    unlockedItemId = itemId;
    itemIconImage->sprite = ServicesHub::Instance().AssetServices().Lobby().LoadUnlockPanelSprite(itemId);
    screenAnimations->Show();
}

void LobbyItemUnlockedPanel::OkButton_OnClick() {
    // A second click during the animation could otherwise send the id twice.
    okButton->SetEnabled(false);
    screenAnimations->Hide({this, [this](ScreenAnimations&) {
                                ServicesHub::Instance().GameEventService().LobbyEvents().HideUnlockItemPanel(unlockedItemId);
                                Destroy(&Owner());
                            }});
}

}  // namespace Mirovane::Gui
