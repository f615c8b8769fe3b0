/*
 * Implements the ticket text, and the check in the shop whether an item can still be won.
 */
#include "game/roulette/RouletteRewards.h"

#include <algorithm>

#include "game/ServicesHub.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

std::string CurrencyRouletteRewardInfo::UiRewardText() const { return fmt::format("{}", value); }

// An item that the shop doesn't list counts as unavailable, just like an unlocked one.
bool ItemRouletteRewardInfo::IsAvailable() const {
    const InventoryItem item = *CreateInventoryItem();
    const std::vector<ShopItemPtr> items = ServicesHub::Instance().ShopService().GetItems(item.ItemType());
    return std::any_of(items.begin(), items.end(),
                       [&](const ShopItemPtr& entry) { return entry->InventoryItem == item && !entry->IsUnlocked; });
}

}  // namespace Mirovane
