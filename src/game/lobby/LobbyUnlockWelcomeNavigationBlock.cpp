/*
 * Opens the welcome panel if the buy button may be shown, enough levels have passed and the next
 * item is affordable.
 */
#include "game/lobby/LobbyUnlockWelcomeNavigationBlock.h"

#include "game/base/CurrencyService.h"
#include "game/base/PlayerDataService.h"
#include "game/lobby/LobbyNextItemBuyButtonContainer.h"
#include "game/lobby/LobbyUnlockService.h"
#include "game/lobby/LobbyUnlockWelcomePanel.h"

namespace Mirovane::Lobby {

static constexpr const char* Key = Hc::PrefsKeys::Lobby::LobbyUnlockWelcomePanelLatestShowLevel;

bool LobbyUnlockWelcomeNavigationBlock::HasCooledDown(int level) const {
    // The default of -1 means not shown yet and passes at once. With an interval of 5 and a last
    // show at level 10, level 15 is the first to pass.
    const int latest = prefsService.GetInt(Key, -1);
    return latest < 0 || level - latest >= lobbyData.UnlockWelcomePanelShowLevelInterval();
}

bool LobbyUnlockWelcomeNavigationBlock::TryRetainNavigation() {
    const int level = playerDataService.CurrentLevel();
    if (!Gui::LobbyNextItemBuyButtonContainer::CanShowBuyButton(level) || !HasCooledDown(level) ||
        !LobbyUnlockServiceExtension::IsBuyingAvailable(lobbyUnlockService, currencyService.GetMoney()))
        return false;
    Gui::LobbyUnlockWelcomePanel::Create();
    // Saved only when the panel opens, so a refused attempt does not restart the interval.
    prefsService.SetInt(Key, level);
    return true;
}

}  // namespace Mirovane::Lobby
