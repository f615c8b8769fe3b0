#pragma once
#include "game/lobby/LobbyItem.h"

namespace Mirovane::Lobby {

/// Shows a substitute until an item is unlocked.
class LobbyItemsSingleActivity final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void LobbyEvents_OnItemShown(const std::string& itemId);

    Ref<SceneObject> itemNonActiveRoot;
    Ref<ILobbyItem> item;
    REFLECT(LobbyItemsSingleActivity, Component, itemNonActiveRoot)
};

}  // namespace Mirovane::Lobby
