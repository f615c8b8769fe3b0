/*
 * Keeps one item of a group visible. On waking it divides the children into items and a
 * substitute, and an ItemShown event for one of these items then switches the others off. As the
 * last event wins, items have to be shown in unlock order, as LobbyRoomServiceImpl does.
 */
#include "game/lobby/LobbyItemsGroupUpgradeController.h"

#include <algorithm>

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/LobbyUnlockService.h"

namespace Mirovane::Lobby {

void LobbyItemsGroupUpgradeController::OnWake() {
    // If several children aren't items, the last of them becomes initialItem.
    for (const Transform* child : GetTransform().Children()) {
        if (auto* item = child->GetComponent<ILobbyItem>()) upgrades.emplace_back(item);
        else initialItem = &child->Owner();
    }
    ILobbyUnlockService& unlocks = ServicesHub::Instance().LobbyUnlockService();
    std::vector<std::pair<int, Ref<ILobbyItem>>> ordered;
    // The index is looked up once for each item and sorted along with it; equal indexes keep the
    // child order.
    for (const Ref<ILobbyItem>& item : upgrades) ordered.emplace_back(unlocks.GetItemOrderIndex(item->Id()), item);
    std::stable_sort(ordered.begin(), ordered.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    for (size_t i = 0; i < ordered.size(); ++i) upgrades[i] = ordered[i].second;
}

void LobbyItemsGroupUpgradeController::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().ItemShown, &LobbyItemsGroupUpgradeController::UpdateUpgrades);
}

void LobbyItemsGroupUpgradeController::UpdateUpgrades(const std::string& itemId) {
    const auto isShown = [&](const Ref<ILobbyItem>& item) { return item->Id() == itemId; };
    // Ids from outside this group must leave it as it is, including initialItem.
    if (std::none_of(upgrades.begin(), upgrades.end(), isShown)) return;
    if (initialItem) initialItem->SetActive(false);
    for (const Ref<ILobbyItem>& item : upgrades) item->SetActive(isShown(item));
}

}  // namespace Mirovane::Lobby
