#pragma once
#include "game/shop/IRewardItem.h"

namespace Mirovane {

/// Prizes that are already paid for, but not yet given, because the chest is still closed or the wheel still turning.
///
/// They are stored together with the payment. If the player leaves the room or the game is killed, they are given
/// before the next level, shop or wheel.
class PaidPrizes {
public:
    // Call it in the same frame as the payment.
    static void Add(const std::optional<InventoryItem>& item, int tickets);
    static void Add(const Data::IRewardItem& prize) { Add(prize.CreateInventoryItem(), prize.RewardAmount()); }

    // Call it in the frame in which the prize is given.
    static void Remove(const std::optional<InventoryItem>& item, int tickets);
    static void Remove(const Data::IRewardItem& prize) { Remove(prize.CreateInventoryItem(), prize.RewardAmount()); }

    /// Gives all prizes that are still pending.
    static void GiveAll();
};

}  // namespace Mirovane
