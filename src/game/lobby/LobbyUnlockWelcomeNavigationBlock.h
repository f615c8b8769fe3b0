/*
 * Declares the check that decides whether the welcome panel interrupts navigation. It owns nothing
 * and works through references handed to its constructor.
 */
#pragma once
#include "game/ServicesHub.h"
#include "game/levels/LevelExitService.h"
#include "game/lobby/LobbyData.h"

namespace Mirovane::Lobby {

/// Invites the player to the lobby when something is affordable there, but not after every level.
class LobbyUnlockWelcomeNavigationBlock final : public INavigationBlock {
public:
    LobbyUnlockWelcomeNavigationBlock(ILobbyUnlockService& lobbyUnlockService, ICurrencyService& currencyService,
                                      IPrefsService& prefsService, IPlayerDataService& playerDataService, const Data::ILobbyData& lobbyData)
        : lobbyUnlockService(lobbyUnlockService),
          currencyService(currencyService),
          prefsService(prefsService),
          playerDataService(playerDataService),
          lobbyData(lobbyData) {}
    // True means that the panel was opened.
    bool TryRetainNavigation() override;

private:
    bool HasCooledDown(int level) const;

    // References, so these objects must outlive the block. LobbyScene::Begin builds one as a
    // temporary for a single call, and what must last between calls is in the preferences.
    ILobbyUnlockService& lobbyUnlockService;
    ICurrencyService& currencyService;
    IPrefsService& prefsService;
    IPlayerDataService& playerDataService;
    const Data::ILobbyData& lobbyData;
};

}  // namespace Mirovane::Lobby
