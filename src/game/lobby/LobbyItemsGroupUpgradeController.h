#pragma once
#include "game/lobby/LobbyItem.h"

namespace Mirovane::Lobby {

/// Items that replace each other: only the one unlocked last is visible, or at first the child that isn't an item.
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
