#pragma once
#include "game/levels/LevelExitService.h"

namespace Mirovane::Lobby {

/// Invites the player to the lobby when something is affordable there, but not after every level.
class LobbyUnlockWelcomeNavigationBlock final : public INavigationBlock {
public:
    bool TryRetainNavigation() override;

private:
    static bool HasCooledDown(int level);
};

}  // namespace Mirovane::Lobby
