#pragma once
#include "game/lobby/LobbyItem.h"

namespace Mirovane::Lobby {

/// Items that replace each other: only the one unlocked last is visible. Before the first one, the child without an
/// item is.
class LobbyItemsGroupUpgradeController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void UpdateUpgrades(const std::string& itemId);

    Ref<SceneObject> initialItem;
    std::vector<Ref<ILobbyItem>> upgrades;
    REFLECT(LobbyItemsGroupUpgradeController, Component)
};

}  // namespace Mirovane::Lobby
