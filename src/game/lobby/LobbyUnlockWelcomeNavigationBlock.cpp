#include "game/lobby/LobbyUnlockWelcomeNavigationBlock.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/PlayerDataService.h"
#include "game/lobby/LobbyData.h"
#include "game/lobby/LobbyNextItemBuyButtonContainer.h"
#include "game/lobby/LobbyUnlockService.h"
#include "game/lobby/LobbyUnlockWelcomePanel.h"

namespace Mirovane::Lobby {

static constexpr const char* Key = Hc::PrefsKeys::Lobby::LobbyUnlockWelcomePanelLatestShowLevel;

bool LobbyUnlockWelcomeNavigationBlock::HasCooledDown(int level) {
    const int latest = ServicesHub::Instance().PrefsService().GetInt(Key, -1);
    return latest < 0 || level - latest >= Data::DataHub::Instance().Lobby()->UnlockWelcomePanelShowLevelInterval();
}

bool LobbyUnlockWelcomeNavigationBlock::TryRetainNavigation() {
    ServicesHub& hub = ServicesHub::Instance();
    const int level = hub.PlayerDataService().CurrentLevel();
    if (!Gui::LobbyNextItemBuyButtonContainer::CanShowBuyButton(level) || !HasCooledDown(level) ||
        !LobbyUnlockServiceExtension::IsBuyingAvailable(hub.LobbyUnlockService(), hub.CurrencyService().GetMoney()))
        return false;
    Gui::LobbyUnlockWelcomePanel::Create();
    hub.PrefsService().SetInt(Key, level);
    return true;
}

}  // namespace Mirovane::Lobby
