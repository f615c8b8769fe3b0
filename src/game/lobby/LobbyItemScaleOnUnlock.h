#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Lets its object grow from nothing when the lobby item that it belongs to was bought.
class LobbyItemScaleOnUnlock final : public Component {
protected:
    void OnEnable() override;
    void OnDestroy() override;

private:
    void LobbyEvents_OnItemShowedAfterUnlock(const std::string& itemId);
    REFLECT(LobbyItemScaleOnUnlock, Component)
};

}  // namespace Mirovane::Lobby
