#pragma once
#include "game/lobby/LobbyItem.h"

namespace Mirovane::Lobby {

/// Things that take each other's place: of the children one is seen, the latest that was unlocked. The
/// child without an item stands there before.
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
